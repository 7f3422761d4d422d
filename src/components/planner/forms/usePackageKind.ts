import { useState } from 'react';

import { askToConfirm, discardQuestion } from '@/lib/askToConfirm';
import { unsavedTexts } from '@/lib/unsavedTexts';

import { type LernpaketDraftArt, placeOfKind } from './packageKinds';

/** Which kind of package is being described, and whether something of it was entered yet. */
export function usePackageKind(firstArt: LernpaketDraftArt | null = null) {
  const [art, setArt] = useState(firstArt);
  const [hasEntries, setHasEntries] = useState(false);
  const discard = () => art && unsavedTexts.drop(placeOfKind(art));

  return {
    art,
    changeArt: (next: LernpaketDraftArt | null) => {
      discard();
      setArt(next);
      setHasEntries(false);
    },
    noteEntry: () => setHasEntries(true),
    /** Before a form goes by Escape, a click beside it or the way back, which nobody means for its entries. */
    mayLeaveForm: async () => {
      if (hasEntries && !(await askToConfirm(discardQuestion()))) return false;
      if (hasEntries) discard();
      setHasEntries(false);
      return true;
    },
  };
}
