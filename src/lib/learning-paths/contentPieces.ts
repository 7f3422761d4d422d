import type { LearningPathContentPiece } from '@veltrana/shared/learning-paths/records';

import { LIBRARY_KINDS } from '@/lib/library/kinds';
import { getContentRoute } from '@/lib/library/libraryPaths';

/** Icon, word and tone of a content in its lesson. */
export function contentPieceKind(piece: LearningPathContentPiece) {
  switch (piece.__typename) {
    case 'Case':
      return LIBRARY_KINDS.case;
    case 'RecentRulingCase':
      return piece.type === 'methodSchool' ? LIBRARY_KINDS.methodSchool : LIBRARY_KINDS.recentRuling;
    default:
      return { ...LIBRARY_KINDS.article, label: 'Lexikon' };
  }
}

/** Where it stands in the library. */
export function contentPieceRoute({ __typename, id }: LearningPathContentPiece) {
  const contentId = id ?? '';
  switch (__typename) {
    case 'Case':
      return getContentRoute('case', contentId);
    case 'RecentRulingCase':
      return getContentRoute('recentRuling', contentId);
    default:
      return getContentRoute('article', contentId);
  }
}

/** Gives the content's page its way back to the lesson. */
export function contentPieceLink(
  piece: LearningPathContentPiece,
  learningPathId: string,
  unitId: string | null | undefined,
) {
  const search = { 'referring-learning-path': { id: learningPathId, unitId: unitId ?? '' } };
  return { ...contentPieceRoute(piece), search };
}
