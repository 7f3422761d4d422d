import { isPlatformLernpaket } from '@veltrana/shared/planner/drafts';
import type { ContentItem, LernpaketDraft } from '@veltrana/shared/planner/records';

import { articles, cases } from '../caisy/library';
import { rulingsOf } from '../caisy/rulings';
import { refusal } from '../clientErrors';
import type { Database } from '../database';
import { readLivingSets } from '../flashcards/sets';

/** Editors take contents back, and people throw their sets away. The page then loads its lists anew. */
export function refuseLostContents(db: Database, userId: string, draft: LernpaketDraft) {
  if (!isPlatformLernpaket(draft)) return;
  const there: Record<ContentItem['kind'], readonly { id: string }[] | null> = {
    article: articles,
    case: cases,
    methodSchool: rulingsOf('methodSchool'),
    recentRuling: rulingsOf('recentRuling'),
    set: readLivingSets(db, userId),
    test: null, // opens its learning path
  };
  const isLost = ({ contentId, kind }: ContentItem) =>
    there[kind]?.some(({ id }) => id === contentId) === false;
  if (draft.items.some(isLost)) throw refusal('lernplaner-content-changed');
}
