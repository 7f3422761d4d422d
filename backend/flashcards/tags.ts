/*
 * Turns the fixed list of tag names into records with ids, and pages through them for a search.
 * Elsewhere tags travel as ids, which are resolved against this same list.
 */
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { uuidFromKey } from '@veltrana/utils/uuid.utils';

import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { FLASHCARD_TAGS } from '../story';
import { router, userProcedure } from '../trpc';
import { pageOf, searchInput } from './searchPages';

export const TAGS: readonly FlashcardTagRef[] = FLASHCARD_TAGS.map((name) => ({
  id: uuidFromKey(`flashcard-tag:${name}`),
  name,
}));

/** The labels that cards and sets may carry. They are the same for everybody. */
export const tags = {
  procedures: router({
    getAllForMultiSelectWithSearch: userProcedure
      .input(searchInput)
      .query(({ input }) => pageOf(TAGS, input)),
  }),
} satisfies Area;

export function tagsFrom(json: string) {
  // The Set drops duplicate ids. The result follows the order of TAGS, not that of the JSON, and
  // ids without a tag fall away.
  const ids = new Set(JSON.parse(json) as string[]);
  return TAGS.filter(({ id }) => ids.has(id));
}

export function refuseUnknownTags(tagIds: readonly string[]) {
  // An empty list passes.
  if (!tagIds.every((tagId) => TAGS.some(({ id }) => id === tagId))) throw refusal('bad-request');
}
