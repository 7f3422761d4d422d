import type { Editor } from '@tiptap/core';

/** When a panel of the toolbar has closed, writing goes on where it stood, unless something else was pressed. */
export const focusAfterClosing = (editor: Editor) => (event: Event) => {
  event.preventDefault();
  if (document.activeElement === document.body) editor.view.focus();
};
