import { onForgetUnsavedText } from '@/lib/userData';
import {
  type FlashcardEditorState,
  useFlashcardEditorStore,
} from '@/stores/flashcards/flashcardEditor.store';

type OpenEditor = Exclude<FlashcardEditorState, { state: 'closed' }>;

const cards = new Map<string, OpenEditor>();
onForgetUnsavedText(() => cards.clear());

/**
 * What somebody is writing on a card beside a content, by the content's id. It waits there while they look something up
 * on another tab or page, which closes the editor.
 */
export const unfinishedCards = {
  keep: (contentId: string, editor: OpenEditor) => void cards.set(contentId, editor),
  drop: (contentId: string) => void cards.delete(contentId),
  reopen(contentId: string) {
    const editorState = cards.get(contentId);
    const isFree = useFlashcardEditorStore.getState().editorState.state === 'closed';
    if (editorState && isFree) useFlashcardEditorStore.setState({ editorState });
  },
};
