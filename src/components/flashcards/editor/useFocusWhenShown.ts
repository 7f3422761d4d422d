import { useEffect } from 'react';

import type { FlashcardTextName } from './ControlledFormField';
import type { FlashcardUpsertFormApi } from './useUpsertFlashcardForm';

/** Begins in the first field of a card. React's own `autoFocus` would be earlier than a dialog that asks who opened it. */
export function useFocusWhenShown({ setFocus }: FlashcardUpsertFormApi['form'], name: FlashcardTextName) {
  useEffect(() => {
    setFocus(name);
    // Browsers are content with half a field in sight.
    const timer = setTimeout(() => document.activeElement?.scrollIntoView({ block: 'nearest' }));
    return () => clearTimeout(timer);
  }, [name, setFocus]);
}
