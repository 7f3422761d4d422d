/*
 * Answers a request of one or more queries from the documents that the areas supply for one user.
 * Each query is checked against its index, gets its filter compiled and keeps the hits that belong
 * to that index and fit the filter. The queries share one personal index, made at the user's first
 * search and kept in `searchService.indexes`. In the end the hits are ranked in one list under
 * `federation`, or else paged for each query.
 */
import { SEARCH_FILTER_ATTRIBUTES } from '@veltrana/shared/search/filters';
import { INDEX_OF_RESULT_TYPE, SEARCH_INDEXES, type SearchIndex } from '@veltrana/shared/search/indexes';
import { z } from 'zod';

import type { Backend } from '../area';
import { type Condition, notFilterable, parseFilter, valuesAt } from './filter';
import { createPersonalIndex, type Found } from './personalIndex';
import { SearchRefusal } from './refusals';
import { highlight } from './words';

/**
 * `limit` and `offset` have no defaults here, because `refuseMixture` has to see whether the
 * client sent them. Zod drops unlisted keys without an error.
 */
const querySchema = z.object({
  indexUid: z.string(),
  q: z.string().nullish(),
  /** In a list all have to hold, in a list within it one. */
  filter: z.union([z.string(), z.array(z.union([z.string(), z.array(z.string())]))]).nullish(),
  facets: z.array(z.string()).nullish(),
  attributesToHighlight: z.array(z.string()).nullish(),
  attributesToRetrieve: z.array(z.string()).nullish(),
  highlightPreTag: z.string().default('<em>'),
  highlightPostTag: z.string().default('</em>'),
  limit: z.number().int().min(0).optional(),
  offset: z.number().int().min(0).optional(),
  federationOptions: z.object({ weight: z.number().min(0).default(1) }).nullish(),
});
type SearchQuery = z.output<typeof querySchema>;

const multiSearchSchema = z.object({
  queries: z.array(querySchema),
  federation: z
    .object({ limit: z.number().int().min(0).default(20), offset: z.number().int().min(0).default(0) })
    .nullish(),
});

/** Answers several queries at once, each with its own hits, or with `federation` as one ranked list. */
export function multiSearch(backend: Backend, userId: string, body: unknown) {
  const { indexes } = backend.searchService;
  // The documents are passed as a function, so `createPersonalIndex` decides when they are
  // collected. Areas without `searchDocuments` add nothing.
  const index =
    indexes.get(userId) ??
    createPersonalIndex(backend.db, () =>
      Object.values(backend.areas).flatMap((area) => area.searchDocuments?.(userId, backend) ?? []),
    );
  // Kept by user, since the documents were collected for that user and mustn't answer anyone else.
  indexes.set(userId, index);

  const { federation, queries } = parse(body);
  const startedAt = performance.now();
  const answers = queries.map((query, position) => {
    try {
      refuseMixture(query, position, Boolean(federation));
      const uid = knownIndex(query.indexUid);
      const filterable = filterableOf(uid);
      // Compiled before the search, so a faulty filter is refused even if nothing would be found.
      const holds = conditionOf(query.filter, filterable);
      refuseUnknownFacets(query.facets ?? [], filterable);
      // The index holds documents of all result types, so those that belong to other indexes are
      // dropped here.
      const found = index
        .find(query.q ?? '')
        .filter(({ document }) => INDEX_OF_RESULT_TYPE[document.searchResultType] === uid && holds(document));
      return { query, uid, found };
    } catch (error) {
      // `inside` gets the position of the query at fault. The first refusal ends the whole
      // request, so there are no partial answers.
      throw error instanceof SearchRefusal ? error.inside(position) : error;
    }
  });
  // A function, because the time is taken only when the answer is put together.
  const processingTimeMs = () => Math.round(performance.now() - startedAt);

  if (federation) {
    const { limit, offset } = federation;
    // The sort is stable: hits with equal weighted scores stay in the order of their queries.
    const ranked = answers
      .flatMap(({ found, query, uid }, queriesPosition) =>
        found.map((hit) => {
          // With weight 2, a score of 0.4 becomes 0.8 and goes before a 0.7 from a query without a
          // weight.
          const weightedRankingScore = hit.score * (query.federationOptions?.weight ?? 1);
          return { hit, query, details: { indexUid: uid, queriesPosition, weightedRankingScore } };
        }),
      )
      .sort((a, b) => b.details.weightedRankingScore - a.details.weightedRankingScore);
    // The list is cut after ranking, so offset 20 and limit 10 give places 21 to 30 of all hits
    // together, while the total counts them before the cut.
    return {
      hits: ranked
        .slice(offset, offset + limit)
        .map(({ details, hit, query }) => ({ ...toHit(hit, query), _federation: details })),
      estimatedTotalHits: ranked.length,
      limit,
      offset,
      processingTimeMs: processingTimeMs(),
    };
  }

  return {
    results: answers.map(({ found, query, uid }) => {
      // The defaults replace only absent values: `limit: 0` stays 0 and yields the total and the
      // facets without hits.
      const { facets, limit = 20, offset = 0, q } = query;
      return {
        indexUid: uid,
        query: q ?? '',
        hits: found.slice(offset, offset + limit).map((hit) => toHit(hit, query)),
        estimatedTotalHits: found.length,
        ...(facets && { facetDistribution: countFacets(found, facets) }),
        limit,
        offset,
        processingTimeMs: processingTimeMs(),
      };
    }),
  };
}

function parse(body: unknown) {
  const { data, error } = multiSearchSchema.safeParse(body);
  if (data) return data;
  // Only the first issue is told, and a failed parse has at least one. A negative limit in the
  // second query is reported at `.queries.1.limit`.
  const { message, path } = error.issues[0]!;
  throw new SearchRefusal('bad_request', `Invalid value at \`.${path.join('.')}\`: ${message}`);
}

/** The service takes some settings only for hits of their own, others only for hits that are merged. */
function refuseMixture(query: SearchQuery, position: number, isFederated: boolean) {
  if (!isFederated && query.federationOptions) {
    throw new SearchRefusal(
      'invalid_multi_search_federation_options',
      `Using \`federationOptions\` is not allowed in a non-federated search.\n - Hint: remove \`federationOptions\` from query #${position} or add \`federation\` to the request.`,
    );
  }
  // Compared with `undefined`, so that a 0 counts as sent, too. If both are there, `limit` is
  // named.
  const paging = (['limit', 'offset'] as const).find((setting) => query[setting] !== undefined);
  if (isFederated && paging) {
    throw new SearchRefusal(
      'invalid_multi_search_query_pagination',
      `Using pagination options is not allowed in federated queries.\n - Hint: remove \`${paging}\` from query #${position} or remove \`federation\` from the request`,
    );
  }
  if (isFederated && query.facets) {
    throw new SearchRefusal(
      'invalid_multi_search_query_facets',
      `Using facet options is not allowed in federated queries.\n - Hint: remove \`facets\` from query #${position} or remove \`federation\` from the request`,
    );
  }
}

function knownIndex(uid: string) {
  // `find` gives the text back with the type of a known index, which the lookups by index need.
  const index = Object.values(SEARCH_INDEXES).find((known) => known === uid);
  if (!index) throw new SearchRefusal('index_not_found', `Index \`${uid}\` not found.`);
  return index;
}

/** Beside what the search page filters by, lists of questions look for what is in sight of their reader. */
const FURTHER_FILTERABLE: { readonly [Index in SearchIndex]?: readonly string[] } = {
  'forum-questions': ['audience', 'university', 'userId'],
};

/**
 * Serves filters and facets alike, so an attribute added here is open to both. `id` is there for
 * each index.
 */
function filterableOf(index: SearchIndex) {
  return [
    'id',
    ...Object.values(SEARCH_FILTER_ATTRIBUTES[index] ?? {}),
    ...(FURTHER_FILTERABLE[index] ?? []),
  ];
}

function conditionOf(filter: SearchQuery['filter'], filterable: readonly string[]): Condition {
  // A blank text sets no condition, whereas `parseFilter` would refuse it for lacking an
  // operation.
  const read = (text: string): Condition => (text.trim() ? parseFilter(text, filterable) : () => true);
  // `flat` opens just one level, so a single text and a list are treated alike and an inner list
  // stays a group: `['a', ['b', 'c']]` means a and (b or c). Without a filter no conditions are
  // left, and `every` lets all documents through.
  const conditions = [filter ?? []].flat().map((part): Condition => {
    if (typeof part === 'string') return read(part);
    const alternatives = part.map(read);
    return (document) => alternatives.some((holds) => holds(document));
  });
  return (document) => conditions.every((holds) => holds(document));
}

function refuseUnknownFacets(facets: readonly string[], filterable: readonly string[]) {
  const unknown = facets.find((attribute) => !filterable.includes(attribute));
  // Compared with `undefined`, as an empty name is falsy and still has to be refused.
  if (unknown === undefined) return;
  throw new SearchRefusal(
    'invalid_search_facets',
    `Invalid facet distribution: ${notFilterable(unknown, filterable)}`,
  );
}

function countFacets(found: readonly Found[], facets: readonly string[]) {
  return Object.fromEntries(
    facets.map((attribute) => {
      const counts: Record<string, number> = {};
      for (const { document } of found) {
        // The set counts a value once per document: topics `a, b` in one and `a, a` in another
        // give 2 for `a` and 1 for `b`. All documents found count, not only those on the page.
        for (const value of new Set(valuesAt(document, attribute).map(String))) {
          counts[value] = (counts[value] ?? 0) + 1;
        }
      }
      return [attribute, counts];
    }),
  );
}

function toHit({ document, words }: Found, query: SearchQuery) {
  const { attributesToHighlight, attributesToRetrieve, highlightPostTag, highlightPreTag } = query;
  // Without a list, or with `*` in it, all attributes stay. The names are compared with the top
  // level of the document.
  const isWanted = (attribute: string) =>
    !attributesToRetrieve || attributesToRetrieve.includes('*') || attributesToRetrieve.includes(attribute);
  const hit = Object.fromEntries(Object.entries(document).filter(([attribute]) => isWanted(attribute)));
  if (!attributesToHighlight) return hit;

  // Marks the words that came with the hit, not `q` as it was typed.
  const mark = (text: string) => highlight(text, words, highlightPreTag, highlightPostTag);
  // Built from the reduced `hit`, so attributes that weren't asked for don't come back through
  // `_formatted`.
  return { ...hit, _formatted: format(hit, '', (path) => attributesToHighlight.includes(path), mark) };
}

/** The same fields, with the marks in those that were asked for. */
function format(
  value: unknown,
  path: string,
  isMarked: (path: string) => boolean,
  mark: (text: string) => string,
): unknown {
  if (typeof value === 'string') return isMarked(path) ? mark(value) : value;
  // A list adds nothing to the path, so `topics.name` marks the name of every topic.
  if (Array.isArray(value)) return value.map((entry) => format(entry, path, isMarked, mark));
  return Object.fromEntries(
    Object.entries(value as object).map(([key, field]) => [
      key,
      format(field, path ? `${path}.${key}` : key, isMarked, mark),
    ]),
  );
}
