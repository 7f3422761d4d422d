import { asWritten } from '@veltrana/utils/asWritten';
import { useEffect } from 'react';

import { listen } from '@/utils/listen';

/** Names and texts get the letters that somebody will search for. */
export function PastedTextGuard() {
  useEffect(() => listen(window, ['beforeinput'], pasteAsWritten), []);
  return null;
}

/** Editors of long texts have no `data` here and read by themselves what they are given. */
function pasteAsWritten(event: InputEvent) {
  const text = event.data ?? '';
  const written = asWritten(text);
  // A password is what it is, and the sign-in page will be given the same.
  const isPassword = event.target instanceof Element && event.target.matches('[autocomplete$=password]');
  if (event.inputType !== 'insertFromPaste' || isPassword || written === text) return;
  event.preventDefault();
  insert(written);
}

/** As a paste does it: it can be taken back. */
function insert(text: string) {
  const { innerHTML } = Object.assign(document.createElement('p'), { textContent: text });
  // By `insertText`, Chromium would go line by line, and stand still for seconds over a few pages. Firefox takes no HTML.
  if (!document.execCommand('insertHTML', false, innerHTML)) document.execCommand('insertText', false, text);
}
