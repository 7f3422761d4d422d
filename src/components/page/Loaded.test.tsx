/*
 * Checks how `Loaded`, `PageError` and `ListEnd` behave while queries wait, fail, are retried and
 * succeed. Each test queues the answers of a mocked fetch function, renders a small component
 * around a real query client, and looks at the text and buttons on screen. Client and `fetchSets`
 * are shared by the tests, so both are reset before each one. Promises that stay open hold a query
 * in its loading state for as long as a test needs to look at it.
 */
import {
  keepPreviousData,
  QueryClient,
  QueryClientProvider,
  useInfiniteQuery,
  useQuery,
} from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { allOf } from '@/lib/api/loadable';

import { ListEnd } from './ListEnd';
import { Loaded } from './Loaded';
import { PageError } from './PageError';

/**
 * Without `retry: false` the client would repeat a refused request by itself, using up queued
 * answers and delaying the error. `networkMode: 'always'` fetches whatever the environment says
 * about being online.
 */
const client = new QueryClient({ defaultOptions: { queries: { retry: false, networkMode: 'always' } } });
const fetchSets = vi.fn<() => Promise<string[]>>();
/**
 * A function, so that the rejected promise arises only when a fetch asks for it.
 */
const refuse = () => Promise.reject(new Error('no answer'));

// Several tests use the key `['sets']`; without clearing, one would begin with another's data.
beforeEach(() => {
  client.clear();
  fetchSets.mockReset();
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
});
afterEach(() => vi.unstubAllGlobals());

function show(screenOfSets: ReactNode) {
  render(<QueryClientProvider client={client}>{screenOfSets}</QueryClientProvider>);
}

function Sets() {
  const sets = useQuery({ queryKey: ['sets'], queryFn: fetchSets });
  return (
    <Loaded query={sets} failure="Die Sets konnten nicht geladen werden" empty="Noch keine Sets">
      {(names) => names.join(', ')}
    </Loaded>
  );
}

test('a failure stands there until another attempt brings something, which then outlives failures', async () => {
  fetchSets.mockImplementationOnce(refuse);
  show(<Sets />);
  const retry = await screen.findByRole('button', { name: 'Erneut versuchen' });
  screen.getByText('Die Sets konnten nicht geladen werden');

  // The promise's executor runs at once, so `answer` already holds the real resolver before the
  // click.
  let answer = (_names: string[]) => {};
  fetchSets.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  fireEvent.click(retry);
  await vi.waitFor(() => expect(fetchSets).toHaveBeenCalledTimes(2));
  // It is the same element as before the click: the error was not swapped for the loading view in
  // between.
  expect(retry.isConnected).toBe(true); // and keeps the focus

  answer(['Strafrecht']);
  await screen.findByText('Strafrecht');

  // This time the query already holds data, so the refusal must not replace it with an error.
  fetchSets.mockImplementationOnce(refuse);
  await client.refetchQueries();
  expect(fetchSets).toHaveBeenCalledTimes(3);
  screen.getByText('Strafrecht');
});

test('whoever asks again sees that it is under way, also where a list of queries knows nothing of it', async () => {
  // No `isRetrying` is passed here, so the busy state can only come from the promise that
  // `onRetry` returns.
  let end = () => {};
  show(<PageError onRetry={() => new Promise<void>((resolve) => (end = resolve))} />);
  const retry = screen.getByRole('button', { name: 'Erneut versuchen' });
  fireEvent.click(retry);
  expect(retry.getAttribute('aria-busy')).toBe('true');
  end();
  await vi.waitFor(() => expect(retry.getAttribute('aria-busy')).not.toBe('true'));
});

test('why something is missing is still known while it is asked for again', async () => {
  // The second answer never comes, which keeps the retry running while the text is checked.
  fetchSets.mockImplementationOnce(refuse).mockReturnValueOnce(new Promise(() => {}));
  function SetsOrReason() {
    const sets = useQuery({ queryKey: ['sets'], queryFn: fetchSets });
    return (
      <Loaded query={sets} failure={({ isRetrying }, error) => `${String(error)}${isRetrying ? ' …' : ''}`}>
        {(names) => names.join(', ')}
      </Loaded>
    );
  }
  show(<SetsOrReason />);
  await screen.findByText('Error: no answer');
  // Not awaited, because this promise would never settle.
  void client.refetchQueries();
  await screen.findByText('Error: no answer …');
});

test('what was there before does not come back while a failed answer is asked for again', async () => {
  function ChosenSets({ subject }: { subject: string }) {
    const sets = useQuery({
      queryKey: ['sets', subject],
      queryFn: fetchSets,
      placeholderData: keepPreviousData,
    });
    return <Loaded query={sets}>{(names) => names.join(', ')}</Loaded>;
  }
  const listOf = (subject: string) => (
    <QueryClientProvider client={client}>
      <ChosenSets subject={subject} />
    </QueryClientProvider>
  );
  // Answers go out in the order of the calls: the first to "Strafrecht", the refusal to
  // "Zivilrecht".
  fetchSets.mockResolvedValueOnce(['Raub']).mockImplementationOnce(refuse);
  const { rerender } = render(listOf('Strafrecht'));
  await screen.findByText('Raub');
  rerender(listOf('Zivilrecht'));
  // The new key has no answer yet, so the old list stands in as placeholder data.
  screen.getByText('Raub');

  const retry = await screen.findByRole('button', { name: 'Erneut versuchen' });
  fetchSets.mockReturnValueOnce(new Promise(() => {}));
  fireEvent.click(retry);
  await vi.waitFor(() => expect(fetchSets).toHaveBeenCalledTimes(3));
  expect(retry.isConnected).toBe(true);
  // During the retry the query has neither data nor a settled error, so the placeholder could show
  // up again under the wrong subject.
  expect(screen.queryByText('Raub')).toBeNull();
});

test('only an answer can say that there is nothing', async () => {
  fetchSets.mockResolvedValueOnce([]);
  show(<Sets />);
  // Checked right after rendering, before the resolved promise can reach the component.
  expect(screen.queryByText('Noch keine Sets')).toBeNull();
  await screen.findByText('Noch keine Sets');
});

test('of several queries, another attempt asks only for what is missing', async () => {
  const fetchTags = vi.fn(() => Promise.resolve(3));
  fetchSets.mockImplementationOnce(refuse).mockResolvedValueOnce(['Strafrecht']);
  function SetsWithTags() {
    const sets = useQuery({ queryKey: ['sets'], queryFn: fetchSets });
    const tags = useQuery({ queryKey: ['tags'], queryFn: fetchTags });
    return (
      <Loaded query={allOf(sets, tags)}>
        {([names, count]) => `${names[0]!.length} ${count.toFixed(1)}`}
      </Loaded>
    );
  }
  show(<SetsWithTags />);
  fireEvent.click(await screen.findByRole('button', { name: 'Erneut versuchen' }));
  // "Strafrecht" has 10 letters and the tags answer 3, so the text also proves that the results
  // keep their order.
  await screen.findByText('10 3.0');
  // The tags had arrived the first time, so the retry must leave them alone.
  expect(fetchTags).toHaveBeenCalledTimes(1);
});

test('a next page that fails leaves the list as it is', async () => {
  // Call 1 asks for page 0 and succeeds, call 2 asks for page 1 and is refused, call 3 asks for
  // page 1 again and succeeds. The mock counts the running call too, hence `> 2`.
  const fetchPage = vi.fn(({ pageParam }: { pageParam: number }) =>
    pageParam === 0 || fetchPage.mock.calls.length > 2 ? Promise.resolve(`Seite ${pageParam}`) : refuse(),
  );
  function Pages() {
    const pages = useInfiniteQuery({
      queryKey: ['pages'],
      queryFn: fetchPage,
      initialPageParam: 0,
      // With one page loaded the next parameter is 1; with two it is null, which ends the list and
      // lets `ListEnd` show its children.
      getNextPageParam: (_last, all) => (all.length < 2 ? all.length : null),
    });
    return (
      <Loaded query={pages}>
        {({ pages: shown }) => (
          <>
            {shown.map((page) => (
              <p key={page}>{page}</p>
            ))}
            <button onClick={() => void pages.fetchNextPage()}>Weiter</button>
            <ListEnd list={pages}>Das war alles</ListEnd>
          </>
        )}
      </Loaded>
    );
  }
  show(<Pages />);
  fireEvent.click(await screen.findByRole('button', { name: 'Weiter' }));
  // `Loaded` keeps showing the first page, so this button comes from the error inside `ListEnd`.
  const retry = await screen.findByRole('button', { name: 'Erneut versuchen' });
  screen.getByText('Seite 0');

  fireEvent.click(retry);
  await screen.findByText('Seite 1');
  screen.getByText('Das war alles');
});
