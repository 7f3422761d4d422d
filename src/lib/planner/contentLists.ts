/*
 * Marks the cached lists of contents, learning paths and flashcard sets as outdated, all at once,
 * and resolves when those invalidations have settled.
 */
import { api, queryClient } from '@/lib/api';
import { contentQueries } from '@/lib/library/queries';

/** Everything from which people pick contents for their plan. */
const CONTENT_LISTS = [
  ...Object.values(contentQueries).map((ofKind) => ofKind().queryKey),
  api.caisy.app.getAllLearningPaths.pathKey(),
  api.flashcards.sets.pathKey(),
];

export async function invalidateCmsContentLists() {
  await Promise.all(CONTENT_LISTS.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
}
