import { isReachedByKeyboard } from '@veltrana/design-system/touchFocus';

import { useWindowEvent } from '@/hooks/useWindowEvent';
import { useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';

import { isModalDialogOpen } from '../app-shell/desktop/isModalDialogOpen';

/** Listens for the keys of a review, wherever the focus is. What belongs to a field, a dialog or a popover stays theirs. */
export function useReviewKeys(onKey: (event: KeyboardEvent) => void) {
  useWindowEvent('keydown', (event) => {
    if (!isMeantForOthers(event)) onKey(event);
  });
}

function isMeantForOthers({ defaultPrevented, target }: KeyboardEvent) {
  return (
    defaultPrevented ||
    isWithin(target, 'input, textarea, [data-radix-popper-content-wrapper]') ||
    useFlashcardEditorStore.getState().editorState.state !== 'closed' ||
    isModalDialogOpen()
  );
}

const EDITABLE = '[contenteditable]:not([contenteditable="false"])';
const CONTROLS = `a[href], button, input, select, summary, textarea, ${EDITABLE}`;
const ROLES = [
  'alertdialog',
  'button',
  'checkbox',
  'dialog',
  'link',
  'menu',
  'menuitem',
  'option',
  'switch',
  'tab',
];
const INTERACTIVE = `${CONTROLS}, ${ROLES.map((role) => `[role="${role}"]`).join()}`;

// Any other button only if the keyboard led there: after a click on "Nächste Karte" nobody means it.
const PRESSED_BY_SPACE = [
  '[data-slot="disclosure-trigger"]',
  '[data-slot="text-cover"]',
  '[data-slot="flashcard-rating"]',
  `[data-slot="flashcard-body"] :is(${INTERACTIVE})`,
].join();

/** Space and Enter turn the card over, unless they press what has the focus. */
export function isRevealKey({
  altKey,
  code,
  ctrlKey,
  key,
  metaKey,
  repeat,
  shiftKey,
  target,
}: KeyboardEvent) {
  if (code === 'Space') {
    const isOnButton = isReachedByKeyboard(target) && isWithin(target, 'button, [role="button"]');
    return !isOnButton && !isWithin(target, PRESSED_BY_SPACE);
  }
  const isPlainEnter = key === 'Enter' && !repeat && !altKey && !ctrlKey && !metaKey && !shiftKey;
  return isPlainEnter && !isWithin(target, INTERACTIVE);
}

function isWithin(target: EventTarget | null, selector: string) {
  return target instanceof Element && target.closest(selector) !== null;
}
