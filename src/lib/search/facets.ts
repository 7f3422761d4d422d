/*
 * Finds out which categories the filter menus should offer for a search. The queries are first
 * grouped so that whatever is asked of an index under the same filter and text travels together,
 * then sent in one multi-search. The answers are merged into counts per menu and into the main
 * categories of each legal area. From these and the current selection the options of the menus are
 * built. Groups and answers belong together by position, so their order has to survive from
 * sending to merging.
 */
import { queryOptions } from '@tanstack/react-query';
import type { inferOutput } from '@trpc/tanstack-react-query';
import {
  CONTENT_FILTER_ATTRIBUTES,
  SEARCH_FILTER_ATTRIBUTES,
  type SearchFilters,
} from '@veltrana/shared/search/filters';
import { SEARCH_TAB_INDEXES, type SearchIndex } from '@veltrana/shared/search/indexes';
import { compareGerman } from '@veltrana/utils/germanOrder';
import type { MultiSearchResponse } from 'meilisearch';

import type { api } from '@/lib/api';
import { logger } from '@/lib/logger';

import { buildSearchFilter, isIndexExcludedByFilters, NO_SEARCH_FILTERS } from './filters';
import { runMultiSearch } from './runMultiSearch';
import type { SearchClient } from './searchClient';
import type { MeilisearchContextValue } from './searchContext';
import { ready, SEARCH_RESULTS_QUERY_KEY, searchFreshness, type SearchRequest } from './searchResults';

export type SearchCategories = inferOutput<typeof api.search.getAllCategories>;
export type SearchFacetOption = { label: string; value: string };

/**
 * Tags can be filtered by too, but have no menu here. The order is also the order in which an
 * index is asked for its facets.
 */
const FACET_FILTER_KEYS = ['mainCategory', 'legalArea', 'topic'] as const;
export type SearchFacetKey = (typeof FACET_FILTER_KEYS)[number];

/** They tell to which main categories a legal area belongs. */
const PARENT_FACET_INDEXES = ['articles', 'cases'] as const;

/** How many hits each category has, and the main categories of each legal area. */
export type FacetDistribution = Record<SearchFacetKey, Record<string, number>> & {
  /**
   * Main category ids by legal area id. An area can have several parents, and each is listed once.
   */
  legalAreaParents: Record<string, string[]>;
};

/**
 * Returned as it is when there is nothing to ask, and copied as the start of a merge. Writing into
 * it would carry counts over into later results.
 */
export const EMPTY_FACET_DISTRIBUTION: FacetDistribution = {
  mainCategory: {},
  legalArea: {},
  topic: {},
  legalAreaParents: {},
};

/** Which categories occur among the hits. */
export function searchFacetsQuery(
  service: MeilisearchContextValue,
  { filters, query, tab }: SearchRequest,
  mainCategoryIds: readonly string[],
) {
  const { meilisearchInstance: client, refreshMeilisearchInstance: refreshClient } = service;
  // The key holds the text, tab, filters and main categories that the queries are built from, so a
  // change to one of them gets an answer of its own. The client is not part of it: a renewed
  // client alone does not ask again.
  return queryOptions({
    ...searchFreshness,
    queryKey: [SEARCH_RESULTS_QUERY_KEY, 'filter-facets', query, tab, filters, mainCategoryIds],
    enabled: client !== null,
    retry: 1,
    queryFn: ({ signal }) =>
      runFacetQueries({
        client: ready(client),
        groups: buildFacetQueries(filters, SEARCH_TAB_INDEXES[tab], mainCategoryIds, query),
        refreshClient,
        signal,
      }),
  });
}

/**
 * One purpose of a query: the attribute to count, and the menu that the counts are for.
 */
type FacetTarget = {
  attribute: string;
  key: SearchFacetKey;
  /** Asks for the legal areas of this one. */
  mainCategoryId?: string;
};

/**
 * A limit of 0 asks for counts without hits. The targets stay on this side and tell how to read
 * the answer; several can share one query.
 */
type FacetQueryGroup = {
  query: { indexUid: SearchIndex; q: string; filter: string; facets: string[]; limit: 0 };
  targets: FacetTarget[];
};

/** One query for all that is asked of an index under the same filter. */
export function buildFacetQueries(
  filters: SearchFilters,
  indexes: readonly SearchIndex[],
  mainCategoryIds: readonly string[],
  text: string,
): FacetQueryGroup[] {
  // A Map keeps the order of insertion, which becomes the order of the groups.
  const groups = new Map<string, FacetQueryGroup>();
  const ask = (indexUid: SearchIndex, filter: string, q: string, target: FacetTarget) => {
    // JSON keeps the three parts apart, where joined strings of different parts could look alike.
    const id = JSON.stringify([indexUid, filter, q]);
    const group = groups.get(id) ?? { query: { indexUid, q, filter, facets: [], limit: 0 }, targets: [] };
    groups.set(id, group);
    group.targets.push(target);
    // Facets are named once, while the targets are all kept.
    if (!group.query.facets.includes(target.attribute)) group.query.facets.push(target.attribute);
  };

  let asksForLegalAreas = false;
  for (const index of indexes) {
    const attributes = SEARCH_FILTER_ATTRIBUTES[index] ?? {};
    for (const key of FACET_FILTER_KEYS) {
      // What a menu has selected never narrows its own options.
      const others = { ...filters, [key]: [] };
      const attribute = attributes[key];
      if (!attribute || isIndexExcludedByFilters(index, others)) continue;
      // With 'civil' selected, the main category menu gets an empty filter and the topic menu gets
      // (mainCategory.id = 'civil'). Menus with equal filters end up in one query, so without a
      // selection an index is asked once.
      ask(index, buildSearchFilter(others, attributes), text, { attribute, key });
      asksForLegalAreas ||= key === 'legalArea';
    }
  }

  // Where a legal area belongs follows from the whole catalogue, not from the hits.
  if (asksForLegalAreas && filters.mainCategory.length !== 1) {
    // Two queries per main category, so 5 categories add 10. They are spared when one main
    // category is selected, because the options then show no parents.
    for (const index of PARENT_FACET_INDEXES) {
      for (const mainCategoryId of mainCategoryIds) {
        const ofCategory = { ...NO_SEARCH_FILTERS, mainCategory: [mainCategoryId] };
        const filter = buildSearchFilter(ofCategory, CONTENT_FILTER_ATTRIBUTES);
        // The mainCategoryId marks the answer as telling parents. Without it the counts of the
        // whole catalogue would be added to those of the hits.
        ask(index, filter, '', {
          attribute: CONTENT_FILTER_ATTRIBUTES.legalArea,
          key: 'legalArea',
          mainCategoryId,
        });
      }
    }
  }
  return [...groups.values()];
}

type FacetRun = {
  client: SearchClient;
  groups: readonly FacetQueryGroup[];
  refreshClient: () => Promise<SearchClient>;
  signal?: AbortSignal;
};

/**
 * Groups are handed on whole, so that the targets stay with their query until the answers are
 * merged; just the bare queries go to the service.
 */
async function runFacetQueries({ client, groups, refreshClient, signal }: FacetRun) {
  if (groups.length === 0) return EMPTY_FACET_DISTRIBUTION;
  const answered = await runMultiSearch({
    client,
    queries: groups,
    refreshClient,
    // Queries can be dropped on the way, so the groups that were really sent are returned with
    // their results. Merging with the original groups would give the counts after a dropped one to
    // the wrong targets.
    run: async (current, sent) => {
      const { results } = await current.multiSearch({ queries: sent.map(({ query }) => query) }, signal);
      return { sent, results };
    },
    onDrop: ({ query: { indexUid } }) =>
      logger.warn(
        { indexUid, operation: 'search.filterFacets' },
        'Meilisearch rejected a facet query, filling the menus without it',
      ),
  });
  return mergeFacetDistributions(answered.sent, answered.results);
}

/**
 * Adds up the counts over the indexes: 2 hits for 'civil' in articles and 3 in cases make 5.
 * Results have to be in the order of the groups.
 */
export function mergeFacetDistributions(
  groups: readonly FacetQueryGroup[],
  results: readonly Pick<MultiSearchResponse['results'][number], 'facetDistribution'>[],
): FacetDistribution {
  // The copy has to be deep, as a shallow one would still share the inner records with the
  // constant.
  const merged = structuredClone(EMPTY_FACET_DISTRIBUTION);
  for (const [position, { targets }] of groups.entries()) {
    // A missing answer counts as nothing found, and the others still fill the menus.
    const distribution = results[position]?.facetDistribution ?? {};
    for (const { attribute, key, mainCategoryId } of targets) {
      for (const [id, count] of Object.entries(distribution[attribute] ?? {})) {
        // A zero must not pass: it would make a main category the parent of an area that does not
        // occur in it.
        if (count <= 0) continue;
        if (mainCategoryId === undefined) {
          merged[key][id] = (merged[key][id] ?? 0) + count;
          continue;
        }
        // Here the count matters only for being above zero. Articles and cases can both name the
        // same parent, hence the check before adding.
        const parents = (merged.legalAreaParents[id] ??= []);
        if (!parents.includes(mainCategoryId)) parents.push(mainCategoryId);
      }
    }
  }
  return merged;
}

/** The options of each menu. When nobody knows what occurs, that is every category. */
export function buildFacetOptions(
  { allLegalFields, allSubFields, allTopics }: SearchCategories,
  filters: SearchFilters,
  distribution: FacetDistribution | undefined,
): Record<SearchFacetKey, SearchFacetOption[]> {
  // A selected category stays on offer without hits, so that it can still be deselected.
  const offered = (key: SearchFacetKey, categories: readonly { id: string; name: string }[]) =>
    categories
      .filter(({ id }) => !distribution || (distribution[key][id] ?? 0) > 0 || filters[key].includes(id))
      .map(({ id, name }) => ({ label: name, value: id }));
  const mainCategory = offered('mainCategory', allLegalFields);
  const legalArea = offered('legalArea', allSubFields);
  const topic = offered('topic', allTopics);
  // Parents are known from the distribution alone, so without it the labels stay plain and in the
  // order of the catalogue.
  if (!distribution) return { mainCategory, legalArea, topic };

  const byLabel = (a: SearchFacetOption, b: SearchFacetOption) => compareGerman(a.label, b.label);
  // Empty means that the label gets no addition. Several parents are joined in German order, as in
  // 'Strafrecht, Zivilrecht'.
  const parentsOf = (legalAreaId: string) =>
    filters.mainCategory.length === 1
      ? ''
      : allLegalFields
          .filter(({ id }) => distribution.legalAreaParents[legalAreaId]?.includes(id))
          .map(({ name }) => name)
          .toSorted(compareGerman)
          .join(', ');

  // Legal areas are sorted by their parents first, which keeps those of one main category
  // together, and by label within them. The parents are then folded into the label: 'Deliktsrecht
  // (Zivilrecht)'.
  return {
    mainCategory: mainCategory.toSorted(byLabel),
    legalArea: legalArea
      .map((option) => ({ ...option, parents: parentsOf(option.value) }))
      .toSorted((a, b) => compareGerman(a.parents, b.parents) || byLabel(a, b))
      .map(({ label, parents, value }) => ({ label: parents ? `${label} (${parents})` : label, value })),
    topic: topic.toSorted(byLabel),
  };
}
