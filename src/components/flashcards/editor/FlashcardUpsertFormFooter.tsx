import { Button } from '@veltrana/design-system/button';
import { useState } from 'react';

import type { FlashcardUpsertFormApi } from './useUpsertFlashcardForm';

type SubmitButton = 'save' | 'save-and-close';

export function FlashcardUpsertFormFooter({
  editorState,
  form,
  handleEditorClose,
  handleSubmit,
  isSubmitDisabled,
  isUpsertFlashcardInProgress: isSaving,
}: FlashcardUpsertFormApi) {
  const [pressed, setPressed] = useState<SubmitButton>();

  function submitBy(button: SubmitButton) {
    const isRunning = isSaving && pressed === button;
    return {
      type: 'button',
      disabled: isSubmitDisabled && !isRunning,
      loading: isRunning,
      onClick() {
        setPressed(button);
        void form.submit((card) => handleSubmit(card, button === 'save-and-close'))();
      },
    } as const;
  }

  return (
    <>
      <Button
        type="button"
        variant="subtle"
        className="max-sm:hidden"
        disabled={isSaving}
        onClick={handleEditorClose}
      >
        Abbrechen
      </Button>
      {editorState.state === 'edit' ? (
        <Button {...submitBy('save-and-close')}>Änderungen speichern</Button>
      ) : (
        <>
          <Button variant="secondary" {...submitBy('save')}>
            Erstellen
          </Button>
          <Button {...submitBy('save-and-close')}>Erstellen und schließen</Button>
        </>
      )}
    </>
  );
}
