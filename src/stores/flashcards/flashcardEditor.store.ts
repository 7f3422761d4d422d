import type { FlashcardContent, FlashcardType } from '@veltrana/shared/flashcards/content';
import type {
  FlashcardOverviewItem,
  FlashcardSetRef,
  FlashcardTagRef,
} from '@veltrana/shared/flashcards/records';

import { FLASHCARD_TYPE_TABLE } from '@/lib/flashcards/cardTypes';
import { toggleItem } from '@/lib/flashcards/selection';
import { onForgetUnsavedText } from '@/lib/userData';

import { onLeaveContent } from '../caseDetail.store';
import { createUserStore } from '../userStore';

/** The card that somebody writes, from wherever they are. */
export type FlashcardEditorState =
  | { state: 'closed' }
  | ({ state: 'create' } & EditedFlashcard & FlashcardInitialCreator)
  | ({ state: 'edit' } & EditedFlashcard);

type EditedFlashcard = {
  flashcard: FlashcardEditorCard;
  originalFlashcard: FlashcardEditorCard; // as opened
};

export type FlashcardEditorCard = {
  id?: string; // absent until it is saved
  tempId?: string; // of a card that the AI has written and nobody has saved yet
  content: FlashcardContent;
  contentPieceId: string | null;
  contentPieceType: FlashcardOverviewItem['contentPieceType'];
  sets: FlashcardSetRef[];
  tags: FlashcardTagRef[];
  clozeDeletionCardId?: string;
  clozeDeletionIndex?: number;
};

export type FlashcardInitialCreator = {
  wasInititiallyCreatedByAi: boolean;
  model?: { name: string; provider: string };
};

/** Set while a review waits for the card to be edited. */
export type FlashcardReviewContext = { isEditingDuringReview: boolean };

type ContentPiece = Pick<FlashcardEditorCard, 'contentPieceId' | 'contentPieceType'>;

/** To change a card, or to write a new one about a content or into a set. */
export type FlashcardEditorRequest = Partial<ContentPiece> & {
  item?: FlashcardOverviewItem;
  preSelectedSet?: FlashcardSetRef;
};

type FlashcardEditor = {
  editorState: FlashcardEditorState;
  reviewContext: FlashcardReviewContext | null;
  /** How many parts of the page show the editor in themselves. While there is one, no dialog does. */
  pagesWithEditor: number;

  setCreateFlashcardState: (
    card: ContentPiece & { initialCreator: FlashcardInitialCreator; preSelectedSet?: FlashcardSetRef | null },
  ) => void;
  setEditFlashcardState: (card: FlashcardEditorCard) => void;
  handleUpsertFlashcard: (request: FlashcardEditorRequest) => void;
  updateEditorFlashcard: (change: Partial<FlashcardEditorCard>) => void;
  addSet: (set: FlashcardSetRef) => void;
  toggleSet: (set: FlashcardSetRef) => void;
  toggleTag: (tag: FlashcardTagRef) => void;
  removeTempId: () => void;
  beginNextCard: (type: FlashcardType) => void;
  setReviewContext: (context: FlashcardReviewContext) => void;
  closeEditor: () => void;
};

export const useFlashcardEditorStore = createUserStore<FlashcardEditor>((set, get) => {
  function openedEditor() {
    const { editorState } = get();
    if (editorState.state === 'closed') throw new Error('No flashcard is being edited');
    return editorState;
  }

  function change(update: (card: FlashcardEditorCard) => Partial<FlashcardEditorCard>) {
    const editorState = openedEditor();
    const { flashcard } = editorState;
    set({ editorState: { ...editorState, flashcard: { ...flashcard, ...update(flashcard) } } });
  }

  return {
    editorState: { state: 'closed' },
    reviewContext: null,
    pagesWithEditor: 0,

    setCreateFlashcardState({ contentPieceId, contentPieceType, initialCreator, preSelectedSet }) {
      const flashcard: FlashcardEditorCard = {
        content: FLASHCARD_TYPE_TABLE.standard.emptyContent,
        contentPieceId,
        contentPieceType,
        sets: preSelectedSet ? [preSelectedSet] : [],
        tags: [],
      };
      set({ editorState: { state: 'create', flashcard, originalFlashcard: flashcard, ...initialCreator } });
    },
    setEditFlashcardState: (flashcard) =>
      set({ editorState: { state: 'edit', flashcard, originalFlashcard: flashcard } }),

    handleUpsertFlashcard({ item, contentPieceId = null, contentPieceType = null, preSelectedSet }) {
      if (!item) {
        const initialCreator = { wasInititiallyCreatedByAi: false };
        get().setCreateFlashcardState({ contentPieceId, contentPieceType, initialCreator, preSelectedSet });
        return;
      }
      const card = toEditorCard(item);
      if (card) get().setEditFlashcardState(card);
    },

    updateEditorFlashcard: (members) => change(() => members),
    addSet: (added) => change(({ sets }) => ({ sets: [...sets, added] })),
    toggleSet: (toggled) => change(({ sets }) => ({ sets: toggleItem(sets, toggled) })),
    toggleTag: (toggled) => change(({ tags }) => ({ tags: toggleItem(tags, toggled) })),

    removeTempId() {
      const { editorState } = get();
      if (editorState.state === 'closed' || !editorState.flashcard.tempId) return;
      const { tempId: _tempId, ...flashcard } = editorState.flashcard;
      const { tempId: _originalTempId, ...originalFlashcard } = editorState.originalFlashcard;
      set({ editorState: { ...editorState, flashcard, originalFlashcard } });
    },

    /** After a card was saved: an empty one of the same kind, in the same sets. It is the user's own, whoever wrote the last. */
    beginNextCard(type) {
      const { contentPieceId, contentPieceType, sets, tags } = openedEditor().flashcard;
      const { emptyContent: content } = FLASHCARD_TYPE_TABLE[type];
      const flashcard = { content, contentPieceId, contentPieceType, sets, tags };
      set({
        editorState: {
          state: 'create',
          flashcard,
          originalFlashcard: flashcard,
          wasInititiallyCreatedByAi: false,
        },
      });
    },

    setReviewContext: (reviewContext) => set({ reviewContext }),
    closeEditor: () => set({ editorState: { state: 'closed' }, reviewContext: null }),
  };
});
onForgetUnsavedText(useFlashcardEditorStore.reset);

onLeaveContent(() => useFlashcardEditorStore.getState().closeEditor());

/** For a part of the page that shows the editor in itself, as long as it stands there. */
export function keepFlashcardEditorInPage() {
  const count = (change: number) =>
    useFlashcardEditorStore.setState(({ pagesWithEditor }) => ({
      pagesWithEditor: Math.max(0, pagesWithEditor + change), // signing out has put it back to none
    }));
  count(1);
  return () => count(-1);
}

/** For the desktop's menu: what is open may hold text that nobody has saved. */
export function openFlashcardEditorIfClosed() {
  const { editorState, handleUpsertFlashcard } = useFlashcardEditorStore.getState();
  if (editorState.state === 'closed') handleUpsertFlashcard({});
}

/** A cloze card is edited by the whole text that it shares with its siblings; none without it. */
export function toEditorCard(item: FlashcardOverviewItem): FlashcardEditorCard | undefined {
  const { clozeDeletionCard, clozeDeletionCardId, clozeDeletionIndex, content, id, sets, tags } = item;
  if (content.type !== 'clozeDeletion') {
    return {
      id,
      content,
      contentPieceId: null,
      contentPieceType: null,
      sets,
      tags,
      ...(clozeDeletionCardId !== null && { clozeDeletionCardId }),
      ...(clozeDeletionIndex !== null && { clozeDeletionIndex }),
    };
  }
  if (!clozeDeletionCard || !clozeDeletionCardId) return;
  return {
    id,
    clozeDeletionCardId,
    content: { ...content, clozeDeletion: clozeDeletionCard.content },
    contentPieceId: item.contentPieceId,
    contentPieceType: item.contentPieceType,
    sets,
    tags,
  };
}
