import { flushSync } from 'react-dom';

import { readOnAtTitle } from './readOnAt';

/** For steps that are pages of their own: each is read from its top, also when the button that led there is gone. */
export function turnPage(show: () => void) {
  flushSync(show);
  window.scrollTo({ top: 0, behavior: 'instant' });
  readOnAtTitle();
}
