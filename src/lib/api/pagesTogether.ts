import {
  hashKey,
  type InfiniteData,
  type Query,
  type QueryFunctionContext,
  type QueryKey,
} from '@tanstack/react-query';

/** As all long lists come: some rows, and where the next ones begin, be it after the last row or at a number. */
type ListPage = Record<string, unknown>;
type Row = { id?: unknown };
type PagedOptions = {
  queryFn?: unknown;
  getNextPageParam?: (page: ListPage, pages: ListPage[], param: unknown, params: unknown[]) => unknown;
};

/** The pages of a list that is being read again, by what they are asked for with. */
const readings = new WeakMap<Query, Map<string, Promise<ListPage>>>();
const keyOf = (param: unknown) => hashKey([param]);

/**
 * Reads a long list again in one go. By itself the query library asks for each page when the last one has come: after
 * an hour of scrolling these are a hundred requests for one changed word.
 */
export function withPagesTogether<Options extends PagedOptions>(options: Options): Options {
  const { getNextPageParam, queryFn } = options;
  if (!getNextPageParam || typeof queryFn !== 'function') return options;
  const nextOf = (page: ListPage) => getNextPageParam(page, [page], undefined, []);

  async function readPage(context: QueryFunctionContext<QueryKey, unknown>) {
    const { client, pageParam, queryKey } = context;
    // Not spread: to look at the signal means to end with the screen.
    const read: Reader['read'] = (param) =>
      (queryFn as (given: typeof context) => Promise<ListPage>)(
        Object.create(context, { pageParam: { value: param } }) as typeof context,
      );
    const query = client.getQueryCache().find({ queryKey, exact: true });
    if (!query) return read(pageParam);

    const loaded = query.state.data as InfiniteData<ListPage> | undefined;
    const isAgain = loaded && loaded.pages.length > 1 && keyOf(pageParam) === keyOf(loaded.pageParams[0]);
    if (isAgain) {
      const reading = readTogether(loaded, { nextOf, read });
      readings.set(query, reading);
      void Promise.allSettled(reading.values()).then(() => {
        // By the next turn the library has taken them all.
        setTimeout(() => readings.get(query) === reading && readings.delete(query));
      });
    }
    const reading = readings.get(query);
    try {
      return await (reading?.get(keyOf(pageParam)) ?? read(pageParam));
    } catch (error) {
      if (readings.get(query) === reading) readings.delete(query); // another attempt asks anew
      throw error;
    }
  }
  return { ...options, queryFn: readPage };
}

type Reader = {
  nextOf: (page: ListPage) => unknown;
  read: (param: unknown) => Promise<ListPage>;
};

/**
 * The pages keep their places. What has come since the last reading makes one longer, and what has gone makes one
 * shorter, so that no row is missing or doubled between two of them.
 */
function readTogether({ pages: known, pageParams }: InfiniteData<ListPage>, { nextOf, read }: Reader) {
  const answers = pageParams.map(read);

  async function joinToNext(answer: Promise<ListPage>, index: number): Promise<ListPage> {
    const page = await answer;
    const following = await answers[index + 1];
    if (!following) return page;

    const { name, rows } = rowsOf(page);
    const followingIds = new Set(rowsOf(following).rows.map(({ id }) => id));
    const { nextCursor } = known[index]!;
    let last = page;
    for (let newPages = 0; newPages <= MOST_NEW_PAGES; newPages++) {
      const end = rows.findIndex(({ id }) => id !== undefined && followingIds.has(id));
      if (end >= 0) return { ...page, [name]: rows.slice(0, end), nextCursor };
      const next = nextOf(last) ?? null;
      if (next === null) break;
      if (keyOf(next) === keyOf(pageParams[index + 1]))
        return last === page ? page : { ...page, [name]: rows, nextCursor };
      last = await read(next);
      rows.push(...rowsOf(last).rows);
    }
    return page; // the list has become another one: what follows is read from here
  }

  const pages = answers.map(joinToNext);
  for (const page of pages) page.catch(() => {}); // whoever waits for it hears of it
  return new Map(pages.map((page, index) => [keyOf(pageParams[index]), page]));
}

const MOST_NEW_PAGES = 2;

function rowsOf(page: ListPage): { name: string; rows: Row[] } {
  const [name, rows] = Object.entries(page ?? {}).find(([, value]) => Array.isArray(value)) ?? ['rows', []];
  return { name, rows: [...(rows as Row[])] };
}
