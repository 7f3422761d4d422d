import type { LernpaketDraft } from '@veltrana/shared/planner/drafts';
import type { PlannerContentKind } from '@veltrana/shared/planner/records';

import { articles, cases } from '../caisy/library';
import { methodSchoolItems, recentRulings } from '../caisy/rulings';
import { refusal } from '../clientErrors';

/** What editors publish, and may take back. Sets are the user's own, and tests belong to their learning path. */
const PUBLISHED: Partial<Record<PlannerContentKind, readonly { id: string }[]>> = {
  article: articles,
  case: cases,
  methodSchool: methodSchoolItems,
  recentRuling: recentRulings,
};

/** The page then loads its lists of contents anew. */
export function refuseLostContents(draft: LernpaketDraft) {
  if (draft.art !== 'inhalte' && draft.art !== 'lernpfad') return;
  const isLost = draft.items.some(({ contentId, kind }) => {
    const published = PUBLISHED[kind];
    return published && !published.some(({ id }) => id === contentId);
  });
  if (isLost) throw refusal('lernplaner-content-changed');
}
