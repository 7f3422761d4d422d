import { unsavedTexts } from '@/lib/unsavedTexts';
import {
  type FlashcardEditorState,
  useFlashcardEditorStore,
} from '@/stores/flashcards/flashcardEditor.store';

type OpenEditor = Exclude<FlashcardEditorState, { state: 'closed' }>;

const placeOf = (contentId: string) => `card:${contentId}`;

/**
 * What somebody is writing on a card beside a content, by the content's id. It waits there while they look something up
 * on another tab or page, which closes the editor.
 */
export const unfinishedCards = {
  keep: (contentId: string, editor: OpenEditor) => unsavedTexts.keep(placeOf(contentId), () => editor),
  drop: (contentId: string) => unsavedTexts.drop(placeOf(contentId)),
  reopen(contentId: string) {
    const editorState = unsavedTexts.read<OpenEditor>(placeOf(contentId));
    const isFree = useFlashcardEditorStore.getState().editorState.state === 'closed';
    if (editorState && isFree) useFlashcardEditorStore.setState({ editorState });
  },
};
