import type { FlashcardsSetUpsertInput } from '@veltrana/shared/flashcards/inputs';

import { getClientError } from '@/lib/errorHandling/clientError';
import { showErrorToast, toast } from '@/lib/errorHandling/toast';
import { useUpsertFlashcardsSetMutation } from '@/lib/flashcards/mutations';
import { describeSetUpsertError } from '@/lib/flashcards/setErrors';
import { useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';
import { useFlashcardsSetEditorStore } from '@/stores/flashcards/flashcardsSetEditor.store';

/** Saves the set of the open editor. What has been opened in its place meanwhile is left alone. */
export function useSaveSet() {
  const { mutateAsync } = useUpsertFlashcardsSetMutation();

  return async function save(input: FlashcardsSetUpsertInput) {
    useFlashcardsSetEditorStore.getState().setError(undefined);
    const { editorState } = useFlashcardsSetEditorStore.getState();
    const isStillOpen = () => useFlashcardsSetEditorStore.getState().editorState === editorState;
    const card = getEditedCard();

    try {
      const { id, name } = await mutateAsync(input);
      // Whoever creates a set while writing a card wants the card in it.
      if (!input.id && card && getEditedCard() === card)
        useFlashcardEditorStore.getState().addSet({ id, name });
      if (isStillOpen()) useFlashcardsSetEditorStore.getState().closeEditor();
      toast.success(`Karteikarten-Set erfolgreich ${input.id ? 'aktualisiert' : 'erstellt'}`);
    } catch (error) {
      const message = getClientError(error)?.message.text ?? describeSetUpsertError((error as Error).message);
      if (isStillOpen()) useFlashcardsSetEditorStore.getState().setError(message);
      showErrorToast(error, {
        fallbackTitle: `Fehler beim ${input.id ? 'aktualisieren' : 'erstellen'} des Karteikarten-Sets`,
        fallbackText: message,
      });
      throw error;
    }
  };
}

function getEditedCard() {
  const { editorState } = useFlashcardEditorStore.getState();
  return editorState.state === 'closed' ? undefined : editorState.originalFlashcard;
}
