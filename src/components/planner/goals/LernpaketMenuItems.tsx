/*
 * Supplies the menu entries for skipping, taking up and removing a package. It returns bare items
 * without a menu around them, so it has to be rendered inside one, where a caller can put entries
 * of its own before them.
 */
import { DropdownMenuItem, DropdownMenuSeparator } from '@veltrana/design-system/dropdown-menu';
import { isPlatformLernpaket } from '@veltrana/shared/planner/drafts';
import type { Lernpaket } from '@veltrana/shared/planner/records';
import { removeLabel, RESELECT_LABEL, SKIP_LABEL } from '@veltrana/shared/planner/texts';

import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { useLernplanerActions } from '../kit/useLernplanerActions';

/** Takes a package off the plan, for now or for good. */
export function LernpaketMenuItems({ lernpaket }: { lernpaket: Lernpaket }) {
  const { reselectPackage } = useLernplanerActions();
  const { openDialog } = useLernplanerUiActions();
  // `deselected` decides which of the two opposite entries shows. Taking up runs at once, while
  // skipping and removing open a dialog first.
  const { deselected, id: lernpaketId } = lernpaket;
  return (
    <>
      {deselected ? (
        <DropdownMenuItem onSelect={() => void reselectPackage(lernpaketId)}>
          {RESELECT_LABEL}
        </DropdownMenuItem>
      ) : (
        <DropdownMenuItem onSelect={() => openDialog('lernpaketUeberspringen', { lernpaketId })}>
          {SKIP_LABEL}
        </DropdownMenuItem>
      )}
      <DropdownMenuSeparator />
      <DropdownMenuItem
        variant="destructive"
        onSelect={() => openDialog('lernpaketLoeschen', { lernpaketId })}
      >
        {removeLabel(isPlatformLernpaket(lernpaket))}
      </DropdownMenuItem>
    </>
  );
}
