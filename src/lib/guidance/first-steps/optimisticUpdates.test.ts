/*
 * Drives the optimistic updates through a real QueryClient and a backend whose requests stay open
 * until a test answers or refuses them by index. That lets a test interleave answers, refetches
 * and failures and look at the cached state after each. Opening the page brings in the first state
 * and empties the request list, so that index 0 is then the first update. Each step waits until
 * the caches have settled, because its effects pass through several asynchronous rounds.
 */
import { QueryClient } from '@tanstack/react-query';
import {
  type FirstStepsState,
  type FirstStepsUpdate,
  reduceFirstStepsState,
} from '@veltrana/shared/guidance/firstStepsState';
import { beforeEach, expect, test, vi } from 'vitest';

import { createFirstStepsOptimisticUpdates } from './optimisticUpdates';

const queryKey = ['state'];
const skip: FirstStepsUpdate = { type: 'skipTask', taskId: 'add-favorite' };
const unskip: FirstStepsUpdate = { type: 'unskipTask', taskId: 'add-favorite' };
const close: FirstStepsUpdate = { type: 'closeSections', sectionIds: ['forum'] };

type Request = { type: string; answer: () => Promise<void>; refuse: () => Promise<void> };

/** A backend whose requests wait until the test answers them. */
function setUp() {
  const client = new QueryClient({ defaultOptions: { queries: { retry: false, staleTime: Infinity } } });
  const notifyError = vi.fn();
  // The getter passed below reads this variable anew at each call, so signing in also affects
  // updates that already wait.
  let userId: string | undefined = 'lena';
  let stored: FirstStepsState = {
    autoOpenedSections: [],
    closedSections: [],
    hasDismissedAutoPanel: false,
    skippedTaskIds: [],
    taskStatuses: [],
    access: { llmFeedback: true },
  };
  const requests: Request[] = [];

  // The handler runs only on answer, so a refused update never changes what is stored.
  function request<Answer>(type: string, handle: () => Answer) {
    return new Promise<Answer>((resolve, reject) => {
      const settle = (end: () => void) => async () => {
        end();
        await settled();
      };
      requests.push({
        type,
        answer: settle(() => resolve(handle())),
        refuse: settle(() => reject(new Error('refused'))),
      });
    });
  }

  const updates = createFirstStepsOptimisticUpdates(() => userId, notifyError, client, queryKey);
  // Copies the update into a new object, because pending updates are told apart by identity.
  async function send(decided: FirstStepsUpdate) {
    client
      .getMutationCache()
      .build(client, {
        networkMode: 'always',
        // Runs only when the update's turn has come. A dropped update throws here, before it
        // becomes a request.
        mutationFn: async (update: FirstStepsUpdate) => {
          updates.assertSendable(update);
          return request(update.type, () => (stored = reduceFirstStepsState(stored, update)));
        },
        ...updates.options,
      })
      .execute({ ...decided })
      .catch(() => {});
    await settled();
  }
  async function fetch() {
    // The state is read when the request arrives, however late its answer is.
    client
      .fetchQuery({
        queryKey,
        staleTime: 0,
        // The state is bound when the fetch starts, so updates answered later are missing from its
        // answer.
        queryFn: () => ((state) => request('fetch', () => state))(stored),
      })
      .catch(() => {});
    await settled();
  }
  async function open() {
    await fetch();
    await requests[0]!.answer();
    requests.length = 0;
  }
  const shown = () => client.getQueryData<FirstStepsState>(queryKey);
  const signIn = (id: string | undefined) => void (userId = id);
  return { client, fetch, notifyError, open, requests, send, shown, signIn };
}

/** What the caches still have to tell each other comes in several rounds. */
async function settled() {
  // One timer is not enough, since the callbacks it lets through may schedule further ones.
  for (let round = 0; round < 10; round++) await new Promise<void>((resolve) => setTimeout(resolve));
}
let page: ReturnType<typeof setUp>;
beforeEach(() => void (page = setUp()));

test('updates show at once, and are sent one after the other', async () => {
  await page.open();
  await page.send(skip);
  expect(page.shown()?.skippedTaskIds).toEqual(['add-favorite']);
  await page.send(unskip);
  expect(page.shown()?.skippedTaskIds).toEqual([]);
  // The second update is shown but not yet sent: mutations with the same scope run one at a time.
  expect(page.requests.map(({ type }) => type)).toEqual(['skipTask']);

  await page.requests[0]!.answer();
  // The first answer still lists the task as skipped, but the pending unskip is applied on top of
  // it.
  expect(page.shown()?.skippedTaskIds).toEqual([]);
  await page.requests[1]!.answer();
  expect(page.shown()?.skippedTaskIds).toEqual([]);
  expect(page.client.getQueryState(queryKey)?.isInvalidated).toBe(true);
});

test('a failed update is taken back and told, and those after it stay', async () => {
  await page.open();
  await page.send(skip);
  await page.send(close);
  await page.requests[0]!.refuse();
  expect(page.notifyError).toHaveBeenCalledTimes(1);
  // What is shown is computed anew from the last confirmed choices and the updates still pending,
  // so only the refused one disappears.
  expect(page.shown()).toMatchObject({ closedSections: ['forum'], skippedTaskIds: [] });
  await page.requests[1]!.answer();
  expect(page.shown()).toMatchObject({ closedSections: ['forum'], skippedTaskIds: [] });
});

test('an answer from before an update was taken does not undo it', async () => {
  await page.open();
  await page.send(skip);
  await page.send(close);
  await page.fetch();
  const [first, reading] = page.requests;
  await first!.answer();
  // This fetch began at 0 answers and ends at 1, so its older choices do not become the new base.
  await reading!.answer();
  expect(page.shown()).toMatchObject({ closedSections: ['forum'], skippedTaskIds: ['add-favorite'] });
});

test('an update made before the first answer is shown on top of it', async () => {
  await page.send(skip);
  // Without a cached state there is nothing to lay the update over, so it waits in pending.
  expect(page.shown()).toBeUndefined();
  await page.fetch();
  await page.requests[1]!.answer();
  expect(page.shown()?.skippedTaskIds).toEqual(['add-favorite']);
});

test.each<[string, () => void]>([
  ['somebody else signs in', () => page.signIn('jonas')],
  ['the caches are cleared', () => page.client.clear()],
])('what waits is dropped without a word when %s', async (_case, happen) => {
  await page.open();
  await page.send(skip);
  await page.send(close);
  // Having nobody signed in does not end the session by itself; what happens next does.
  page.signIn(undefined);
  happen();
  await page.requests[0]!.answer();
  await settled();
  expect(page.requests.map(({ type }) => type)).toEqual(['skipTask']);
  expect(page.notifyError).not.toHaveBeenCalled();
});
