/*
 * Builds the menu entries for one item of the personal space, with one set for living items and
 * another for those in the trash. The context picks the set, and the caller gets back a function
 * from item to entries, so one call of the hook serves a whole list. Renaming, moving and both
 * kinds of deletion only open a dialog, which does the writing; restoring writes at once.
 */
import type { CollectionItem } from '@veltrana/shared/personal-space/records';
import { FolderInput, Pencil, RotateCcw, Trash2, Unlink } from 'lucide-react';

import type { ActionMenuItem } from '@/components/page/ActionMenu';
import {
  canMoveCollectionItem,
  canRenameCollectionItem,
  canSoftDeleteCollectionItem,
  canUnlinkCollectionItem,
} from '@/lib/personal-space/collectionItemKinds';
import { useRestoreCollectionItemsMutation } from '@/lib/personal-space/mutations';
import { useMoveCollectionItemsDialogStore } from '@/stores/personal-space/moveDialog.store';
import { useNameDialogActions } from '@/stores/personal-space/nameDialog.store';

import {
  useDeleteCollectionItemsDialog,
  usePermanentlyDeleteCollectionItemsDialog,
} from './useDeleteDialogs';
import { useLeaveCollection } from './useLeaveCollection';

export type CollectionItemsContext = 'items' | 'trash';

type Options = {
  /** After the item went into the trash, and before anything asks for it again: the time to leave its page. */
  onDeleted?: () => Promise<void> | void;
  onMoved?: () => void;
};

/** What can be done with an item, by where it lies. */
export function useCollectionItemActions(context: CollectionItemsContext, options: Options = {}) {
  // Both hooks run whatever the context is, because React needs the same hooks in the same order
  // on every render. Only the result is chosen.
  const getLivingActions = useLivingItemActions(options);
  const getTrashActions = useTrashedItemActions();
  return context === 'items' ? getLivingActions : getTrashActions;
}

function useLivingItemActions({ onDeleted, onMoved }: Options) {
  const { openRenameDialog } = useNameDialogActions();
  const openMoveDialog = useMoveCollectionItemsDialogStore(({ openDialog }) => openDialog);
  const { openDialog: openDeleteDialog } = useDeleteCollectionItemsDialog();

  return (item: CollectionItem): ActionMenuItem[] => {
    const rename = {
      id: 'rename',
      label: 'Umbenennen',
      icon: Pencil,
      onSelect: () => openRenameDialog(item),
    };
    const move = {
      id: 'move',
      label: 'Verschieben',
      icon: FolderInput,
      onSelect: () => openMoveDialog({ mode: 'single', item, onSuccess: onMoved }),
    };
    const unlink = {
      id: 'unlink',
      label: 'Verlinkung aufheben',
      icon: Unlink,
      destructive: true,
      separated: true,
      onSelect: () => openDeleteDialog({ softDeletableItems: [], unlinkableItems: [item] }),
    };
    // The line above this entry is left out when the unlink entry comes before it, since that one
    // already draws it. The destructive entries thus stand as one group.
    const remove = {
      id: 'delete',
      label: 'Löschen',
      icon: Trash2,
      destructive: true,
      separated: !canUnlinkCollectionItem(item),
      onSelect: () =>
        openDeleteDialog({ softDeletableItems: [item], unlinkableItems: [], onSuccess: onDeleted }),
    };
    return [
      ...(canRenameCollectionItem(item) ? [rename] : []),
      ...(canMoveCollectionItem(item) ? [move] : []),
      ...(canUnlinkCollectionItem(item) ? [unlink] : []),
      ...(canSoftDeleteCollectionItem(item) ? [remove] : []),
    ];
  };
}

function useTrashedItemActions() {
  const leaveCollection = useLeaveCollection();
  // One mutation serves every item the returned function is asked about, so while one restore
  // runs, the entry is disabled for all of them.
  const { isPending, mutate: restore } = useRestoreCollectionItemsMutation({
    // Moves to the trash root only if the folder on screen is among the restored items; in a list
    // that merely contained them nothing happens.
    onSuccess: ({ restoredItems }) => leaveCollection({ type: 'trashRoot' }, restoredItems),
  });
  const { openDialog: openDeleteDialog } = usePermanentlyDeleteCollectionItemsDialog();

  return (item: CollectionItem): ActionMenuItem[] => [
    {
      id: 'restore',
      label: 'Wiederherstellen',
      icon: RotateCcw,
      disabled: isPending,
      onSelect: () => restore({ ids: [item.id] }),
    },
    {
      id: 'delete-permanently',
      label: 'Endgültig löschen',
      icon: Trash2,
      destructive: true,
      separated: true,
      onSelect: () => openDeleteDialog({ items: [item] }),
    },
  ];
}
