import type { Editor } from '@tiptap/core';

/** When a panel of the toolbar has closed, writing goes on where it stood, unless another control was pressed. */
export const focusAfterClosing = (editor: Editor) => (event: Event) => {
  event.preventDefault();
  const focused = document.activeElement;
  if (!(focused instanceof HTMLElement) || focused.tabIndex < 0) editor.view.focus();
};
