import { z } from 'zod';

import { type SearchIndex, searchTabSchema } from './indexes';

/** The chosen ids of each kind of category. */
export const searchFiltersSchema = z.object({
  legalArea: z.array(z.string()),
  mainCategory: z.array(z.string()),
  tag: z.array(z.string()),
  topic: z.array(z.string()),
});
export type SearchFilters = z.infer<typeof searchFiltersSchema>;
export type SearchFilterKey = keyof SearchFilters;

/** Where an index keeps what a filter asks for; it may not know every one. */
export type SearchFilterAttributeMap = { readonly [Key in SearchFilterKey]?: string };

export const CONTENT_FILTER_ATTRIBUTES = {
  legalArea: 'legalArea.id',
  mainCategory: 'mainCategory.id',
  tag: 'tags.id',
  topic: 'topic.id',
} satisfies SearchFilterAttributeMap;

export const SEARCH_FILTER_ATTRIBUTES: { readonly [Index in SearchIndex]?: SearchFilterAttributeMap } = {
  articles: CONTENT_FILTER_ATTRIBUTES,
  cases: CONTENT_FILTER_ATTRIBUTES,
  definitions: { legalArea: 'legalArea.id', mainCategory: 'mainCategory.id' },
  flashcards: { tag: 'tags.id' },
  'forum-questions': { legalArea: 'subfields.id', mainCategory: 'legalFields.id', topic: 'topics.id' },
};

/** A search that somebody has stopped at, for the platform to learn what is missing. */
export const searchQueryLogEntrySchema = z.object({
  filters: searchFiltersSchema,
  query: z.string(),
  resultsCount: z.number().int().min(0),
  resultsKnown: z.literal(true),
  tab: searchTabSchema,
});
export type SearchQueryLogEntry = z.infer<typeof searchQueryLogEntrySchema>;
