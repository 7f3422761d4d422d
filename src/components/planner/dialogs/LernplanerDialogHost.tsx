import { useEffect } from 'react';

import { useLastDefined } from '@/hooks/useLastDefined';
import {
  useDialogOpenCount,
  useLernplanerDialog,
  useLernplanerUiActions,
  useLernplanerUiStore,
} from '@/stores/lernplanerUi.store';

import { LernplanerDialogSwitch } from './LernplanerDialogSwitch';

/**
 * Shows the dialog that a planner page has asked for. Every opening is a dialog of its own, which can close only itself:
 * people may have opened the next one while the answer to the last was still on its way.
 */
export function LernplanerDialogHost() {
  const request = useLernplanerDialog();
  const opening = useDialogOpenCount();
  const { closeDialog } = useLernplanerUiActions();
  const shown = useLastDefined(request ?? undefined); // also while it fades out

  useEffect(() => closeDialog, [closeDialog]); // or it would be back with the next planner page

  function changeOpen(opens: boolean) {
    const isCurrent = useLernplanerUiStore.getState().dialogOpenCount === opening;
    if (!opens && isCurrent) closeDialog();
  }

  if (!shown) return null;
  return (
    <LernplanerDialogSwitch key={opening} request={shown} open={request !== null} onOpenChange={changeOpen} />
  );
}
