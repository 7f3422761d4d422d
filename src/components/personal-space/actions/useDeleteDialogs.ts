/*
 * Asks for confirmation before items are deleted, then deletes them and tidies up in a fixed
 * order. Both dialogs hand their texts, their write and a fallback view to one shared question.
 * After the write it leaves the folder on screen if that is gone, runs the caller's callback and
 * only then invalidates the queries.
 */
import { useConfirmDialogActions } from '@veltrana/design-system/confirm-dialog.store';
import type { CollectionItem } from '@veltrana/shared/personal-space/records';

import { toast } from '@/lib/errorHandling/toast';
import {
  buildDeleteConfirmation,
  buildPermanentDeleteConfirmation,
} from '@/lib/personal-space/confirmations';
import {
  invalidateCollections,
  useDeleteCollectionItemsMutation,
  usePermanentlyDeleteCollectionItemsMutation,
} from '@/lib/personal-space/mutations';
import type { PersonalSpaceView } from '@/lib/personal-space/search';

import { useLeaveCollection } from './useLeaveCollection';

type AfterDeletion = {
  /** Runs before anything asks for the items again. */
  onSuccess?: () => Promise<void> | void;
};

type Removal = AfterDeletion & {
  softDeletableItems: readonly CollectionItem[];
  unlinkableItems: readonly CollectionItem[];
};

/** Asks before items go into the trash, and links for good. */
export function useDeleteCollectionItemsDialog() {
  const ask = useDeletionQuestion();
  // The mutation must not invalidate by itself: that would happen before the page is left. The
  // shared question does it as its last step.
  const { mutateAsync } = useDeleteCollectionItemsMutation({ skipQueryInvalidation: true });

  return {
    openDialog: ({ onSuccess, softDeletableItems, unlinkableItems }: Removal) =>
      ask({
        confirmation: buildDeleteConfirmation({ softDeletableItems, unlinkableItems }),
        write: () => mutateAsync({ items: [...softDeletableItems, ...unlinkableItems] }),
        placeToGo: { type: 'root' },
        onSuccess,
      }),
  };
}

export function usePermanentlyDeleteCollectionItemsDialog() {
  const ask = useDeletionQuestion();
  const { mutateAsync } = usePermanentlyDeleteCollectionItemsMutation({ skipQueryInvalidation: true });

  return {
    openDialog: ({ items, onSuccess }: AfterDeletion & { items: readonly CollectionItem[] }) =>
      ask({
        confirmation: buildPermanentDeleteConfirmation(items),
        write: () => mutateAsync({ type: 'byIds', ids: items.map(({ id }) => id) }),
        placeToGo: { type: 'trashRoot' },
        onSuccess,
      }),
  };
}

type Question = AfterDeletion & {
  confirmation: ReturnType<typeof buildDeleteConfirmation>;
  write: () => Promise<{ deletedItems: { id: string }[] }>;
  /** When the folder on screen is gone. */
  placeToGo: PersonalSpaceView;
};

function useDeletionQuestion() {
  const { openDialog } = useConfirmDialogActions();
  const leaveCollection = useLeaveCollection();

  return ({ confirmation, onSuccess, placeToGo, write }: Question) => {
    // The builder answers with a string when there is nothing to confirm. It is shown as an error,
    // and neither dialog nor write follows.
    if (typeof confirmation === 'string') {
      toast.error(confirmation);
      return;
    }
    const { actionLabel, description, title } = confirmation;

    async function remove() {
      // If the write rejects, none of the steps below run: the page stays, the callback is not
      // called and the queries are left as they are.
      const { deletedItems } = await write();
      // First: a page that is still there would ask for what is gone.
      await leaveCollection(placeToGo, deletedItems);
      await onSuccess?.();
      // Not awaited, so the confirmation is done without waiting for the lists to load again.
      void invalidateCollections();
    }
    openDialog({
      title,
      description,
      confirmButton: { title: actionLabel, variant: 'danger', onConfirm: remove },
    });
  };
}
