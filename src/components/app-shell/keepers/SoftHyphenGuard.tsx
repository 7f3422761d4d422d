import { withoutSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import { useEffect } from 'react';

import { listen } from '@/utils/listen';

/** Our titles bring their soft hyphens along when somebody copies them. Nobody would find a set of such a name. */
export function SoftHyphenGuard() {
  useEffect(() => listen(window, ['beforeinput'], pasteWithout), []);
  return null;
}

/** Editors of long texts have no `data` here and read by themselves what they are given. */
function pasteWithout(event: InputEvent) {
  const text = event.data ?? '';
  const written = withoutSoftHyphens(text);
  if (event.inputType !== 'insertFromPaste' || written === text) return;
  event.preventDefault();
  document.execCommand('insertText', false, written); // as a key press does it: it can be taken back
}
