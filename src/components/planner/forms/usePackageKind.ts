import { useState } from 'react';

import { askToConfirm, discardQuestion } from '@/lib/askToConfirm';
import { unsavedTexts } from '@/lib/unsavedTexts';

import type { LernpaketDraftArt } from './packageKinds';

type PackageKindOptions = {
  firstArt?: LernpaketDraftArt | null;
  /** Where the goal is kept that is being created with it. */
  goalPlace?: string;
};

/** Which kind of package is being described, and whether something of it was entered yet. */
export function usePackageKind({ firstArt = null, goalPlace }: PackageKindOptions) {
  const [art, setArt] = useState(firstArt);
  const [hasEntries, setHasEntries] = useState(false);
  const place = art && (goalPlace ? `${goalPlace}/${art}` : `lernpaket-${art}`);
  const discard = () => place && unsavedTexts.drop(place);

  return {
    art,
    /** Where its form keeps what was entered. */
    place,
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
