import type { FlashcardSetRef, FlashcardTagRef } from '@veltrana/shared/flashcards/records';

import { toggleItem } from '@/lib/flashcards/selection';
import { onForgetUnsavedText } from '@/lib/userData';

import { createUserStore } from '../userStore';

/** The set that somebody creates or changes, from wherever they are. */
export type FlashcardsSetEditorState =
  | { state: 'closed' }
  | {
      state: 'create' | 'edit';
      flashcardsSet: FlashcardsSet;
      originalFlashcardsSet: FlashcardsSet; // as opened
      errorMessage?: string; // why it could not be saved
    };

export type FlashcardsSet = {
  id?: string; // absent until it is saved
  name: string;
  description?: string | null;
  parentSetId?: string | null;
  parentSet?: FlashcardSetRef;
  tags: FlashcardTagRef[];
};

type FlashcardsSetEditor = {
  editorState: FlashcardsSetEditorState;
  createTopLevelSet: () => void;
  createSubsetWithParent: (parentId: string, parentName: string) => void;
  editExistingSet: (set: FlashcardsSet, parent?: FlashcardSetRef) => void;
  handleUpsertFlashcardsSet: (set?: FlashcardsSet) => void;
  updateSet: (change: Partial<FlashcardsSet>) => void;
  toggleParentSet: (set: FlashcardSetRef) => void;
  toggleTag: (tag: FlashcardTagRef) => void;
  setError: (errorMessage?: string) => void;
  closeEditor: () => void;
};

const NEW_SET: FlashcardsSet = { name: '', description: '', tags: [] };

export const useFlashcardsSetEditorStore = createUserStore<FlashcardsSetEditor>((set, get) => {
  const open = (state: 'create' | 'edit', flashcardsSet: FlashcardsSet) =>
    set({ editorState: { state, flashcardsSet, originalFlashcardsSet: flashcardsSet } });

  function change(update: (flashcardsSet: FlashcardsSet) => Partial<FlashcardsSet>) {
    const { editorState } = get();
    if (editorState.state === 'closed') throw new Error('No set of flashcards is being edited');
    const { errorMessage: _solved, flashcardsSet, ...kept } = editorState;
    set({ editorState: { ...kept, flashcardsSet: { ...flashcardsSet, ...update(flashcardsSet) } } });
  }

  return {
    editorState: { state: 'closed' },

    createTopLevelSet: () => open('create', NEW_SET),
    createSubsetWithParent: (id, name) =>
      open('create', { ...NEW_SET, parentSetId: id, parentSet: { id, name } }),
    editExistingSet: (flashcardsSet, parentSet) =>
      open('edit', parentSet ? { ...flashcardsSet, parentSet } : flashcardsSet),
    handleUpsertFlashcardsSet(flashcardsSet) {
      if (flashcardsSet) get().editExistingSet(flashcardsSet);
      else get().createTopLevelSet();
    },

    updateSet: (members) => change(() => members),
    toggleParentSet: (parentSet) =>
      change(({ parentSetId }) =>
        parentSetId === parentSet.id
          ? { parentSet: undefined, parentSetId: undefined }
          : { parentSet, parentSetId: parentSet.id },
      ),
    toggleTag: (tag) => change(({ tags }) => ({ tags: toggleItem(tags, tag) })),

    setError: (errorMessage) =>
      set(({ editorState }) =>
        editorState.state === 'closed' ? {} : { editorState: { ...editorState, errorMessage } },
      ),
    closeEditor: () => set({ editorState: { state: 'closed' } }),
  };
});
onForgetUnsavedText(useFlashcardsSetEditorStore.reset);

/** For the desktop's menu: what is open may hold text that nobody has saved. */
export function openSetEditorIfClosed() {
  const { createTopLevelSet, editorState } = useFlashcardsSetEditorStore.getState();
  if (editorState.state === 'closed') createTopLevelSet();
}

// ————— Moving a set —————

export type MoveFlashcardsSetDialogState =
  | { state: 'closed' }
  | {
      state: 'open';
      setId: string;
      setName: string;
      currentParent?: FlashcardSetRef;
      selectedNewParent?: FlashcardSetRef; // absent: to the top
      errorMessage?: string;
    };

type MoveFlashcardsSetDialog = {
  dialogState: MoveFlashcardsSetDialogState;
  openDialog: (set: { setId: string; setName: string; currentParent?: FlashcardSetRef }) => void;
  selectNewParent: (set: FlashcardSetRef) => void;
  setError: (errorMessage?: string) => void;
  closeDialog: () => void;
};

export const useMoveFlashcardsSetDialogStore = createUserStore<MoveFlashcardsSetDialog>((set, get) => ({
  dialogState: { state: 'closed' },

  openDialog: (moved) =>
    set({ dialogState: { state: 'open', ...moved, selectedNewParent: moved.currentParent } }),
  selectNewParent(parent) {
    const { dialogState } = get();
    if (dialogState.state === 'closed') throw new Error('No set of flashcards is being moved');
    const { errorMessage: _solved, selectedNewParent, ...kept } = dialogState;
    const isTakenBack = selectedNewParent?.id === parent.id;
    set({ dialogState: { ...kept, selectedNewParent: isTakenBack ? undefined : parent } });
  },
  setError: (errorMessage) =>
    set(({ dialogState }) =>
      dialogState.state === 'closed' ? {} : { dialogState: { ...dialogState, errorMessage } },
    ),
  closeDialog: () => set({ dialogState: { state: 'closed' } }),
}));
