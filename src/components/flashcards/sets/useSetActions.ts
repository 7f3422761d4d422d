import type { FlashcardsSetOverviewItem } from '@veltrana/shared/flashcards/records';

import { useFlashcardsSetTree } from '@/lib/flashcards/queries';
import { logger } from '@/lib/logger';
import {
  useFlashcardsSetEditorStore,
  useMoveFlashcardsSetDialogStore,
} from '@/stores/flashcards/flashcardsSetEditor.store';

/** Opens a set of any list in its dialogs, with the set it lies in: without that one, saving would move it to the top. */
export function useSetActions() {
  const { byId } = useFlashcardsSetTree();
  const editExistingSet = useFlashcardsSetEditorStore((store) => store.editExistingSet);
  const createSubsetWithParent = useFlashcardsSetEditorStore((store) => store.createSubsetWithParent);
  const openMoveDialog = useMoveFlashcardsSetDialogStore((store) => store.openDialog);

  function resolveParentForExistingSet({ ancestors = [], parentId }: FlashcardsSetOverviewItem) {
    if (parentId === null) return undefined;
    const parent = byId.get(parentId) ?? ancestors.find(({ id }) => id === parentId);
    if (!parent) {
      const operation = 'flashcardsSet.edit';
      logger.warn({ operation }, 'Parent set not resolved, editing with the fallback parent');
    }
    return { id: parentId, name: parent?.name ?? 'Übergeordnetes Set' };
  }

  function editSet(set: FlashcardsSetOverviewItem) {
    const { description, id, name, parentId: parentSetId, tags } = set;
    editExistingSet(
      { id, name, description: description ?? '', parentSetId, tags },
      resolveParentForExistingSet(set),
    );
  }

  const createSubset = ({ id, name }: FlashcardsSetOverviewItem) => createSubsetWithParent(id, name);
  const moveSet = (set: FlashcardsSetOverviewItem) =>
    openMoveDialog({ setId: set.id, setName: set.name, currentParent: resolveParentForExistingSet(set) });

  return { createSubset, editSet, moveSet };
}
