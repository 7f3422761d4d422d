import { linkOptions } from '@tanstack/react-router';
import type { LearningPathContentPiece } from '@veltrana/shared/learning-paths/records';
import { rulingKind } from '@veltrana/shared/library/contentPieces';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import type { Article } from '@veltrana/shared/library/records';

import { CONTENT_KIND_BADGES } from '@/lib/library/contentKindBadges';
import { getContentRoute } from '@/lib/library/libraryPaths';

function libraryKindOf(piece: LearningPathContentPiece): ContentKind {
  switch (piece.__typename) {
    case 'Case':
      return 'case';
    case 'RecentRulingCase':
      return rulingKind(piece);
    default:
      piece satisfies Article;
      return 'article';
  }
}

/** Icon, word and tone of a content in its lesson. */
export function contentPieceKind(piece: LearningPathContentPiece) {
  return CONTENT_KIND_BADGES[libraryKindOf(piece)];
}

/** Where it stands in the library. */
export function contentPieceRoute(piece: LearningPathContentPiece) {
  return getContentRoute(libraryKindOf(piece), piece.id ?? '');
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

/** The learning path from which somebody came to a content, and its lesson. */
export type ReferringLearningPath = { id: string; unitId: string };

/** The way back to the lesson. */
export function referringLessonLink({ id, unitId }: ReferringLearningPath) {
  return linkOptions({
    to: '/learning-paths/$learningPathId',
    params: { learningPathId: id },
    hash: unitId,
  });
}
