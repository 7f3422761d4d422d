/*
 * Offers the actions for all chosen items at once, with one set for ordinary places and another
 * for the trash. Each action goes to a dialog or a mutation together with onEnd as its success
 * callback, which is how the parent's selection mode ends after the work is done. The bar's own
 * clear control calls the same onEnd directly.
 */
import { SelectionBar, SelectionBarAction } from '@veltrana/design-system/selection-bar';
import type { CollectionItem } from '@veltrana/shared/personal-space/records';
import { FolderInput, RotateCcw, Trash2 } from 'lucide-react';

import {
  canMoveCollectionItem,
  canSoftDeleteCollectionItem,
  canUnlinkCollectionItem,
} from '@/lib/personal-space/collectionItemKinds';
import { useRestoreCollectionItemsMutation } from '@/lib/personal-space/mutations';
import { useMoveCollectionItemsDialogStore } from '@/stores/personal-space/moveDialog.store';

import type { CollectionItemsContext } from '../actions/useCollectionItemActions';
import {
  useDeleteCollectionItemsDialog,
  usePermanentlyDeleteCollectionItemsDialog,
} from '../actions/useDeleteDialogs';

type ChosenItems = { items: readonly CollectionItem[]; onEnd: () => void };

/** What can be done with all that is chosen. */
export function CollectionItemsSelectionBar({
  context,
  ...chosen
}: ChosenItems & { context: CollectionItemsContext }) {
  // Two components instead of one with conditions, because each calls its own hooks; only those of
  // the current context run.
  const Actions = context === 'items' ? ItemActions : TrashActions;
  return (
    <SelectionBar count={chosen.items.length} onClear={chosen.onEnd}>
      <Actions {...chosen} />
    </SelectionBar>
  );
}

function ItemActions({ items, onEnd }: ChosenItems) {
  const openMoveDialog = useMoveCollectionItemsDialogStore(({ openDialog }) => openDialog);
  // Deleting means different things by item, so the click splits the selection by two predicates
  // and hands the dialog both lists, either of which may be empty.
  const { openDialog: openDeleteDialog } = useDeleteCollectionItemsDialog();
  // Not everything chosen has to be movable. If two of three items are, the dialog receives those
  // two, and success still ends the selection for all three; if none is, the action is left out.
  const movableItems = items.filter(canMoveCollectionItem);
  return (
    <>
      {movableItems.length > 0 && (
        <SelectionBarAction
          icon={<FolderInput />}
          onClick={() => openMoveDialog({ mode: 'batch', items: movableItems, onSuccess: onEnd })}
        >
          Verschieben
        </SelectionBarAction>
      )}
      <SelectionBarAction
        icon={<Trash2 />}
        onClick={() =>
          openDeleteDialog({
            softDeletableItems: items.filter(canSoftDeleteCollectionItem),
            unlinkableItems: items.filter(canUnlinkCollectionItem),
            onSuccess: onEnd,
          })
        }
      >
        Löschen
      </SelectionBarAction>
    </>
  );
}

function TrashActions({ items, onEnd }: ChosenItems) {
  // Restoring starts at once, without a dialog. While it runs the button is disabled, so a second
  // click cannot send the same ids again.
  const { isPending, mutate: restore } = useRestoreCollectionItemsMutation({ onSuccess: onEnd });
  // Permanent deletion goes through a dialog, which takes the whole items, whereas restoring needs
  // only their ids.
  const { openDialog: openDeleteDialog } = usePermanentlyDeleteCollectionItemsDialog();
  return (
    <>
      <SelectionBarAction
        icon={<RotateCcw />}
        disabled={isPending}
        onClick={() => restore({ ids: items.map(({ id }) => id) })}
      >
        Wiederherstellen
      </SelectionBarAction>
      <SelectionBarAction icon={<Trash2 />} onClick={() => openDeleteDialog({ items, onSuccess: onEnd })}>
        Endgültig löschen
      </SelectionBarAction>
    </>
  );
}
