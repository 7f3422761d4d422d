// @vitest-environment node
import { addDays } from '@veltrana/shared/planner/days';
import type { Aufgabe } from '@veltrana/shared/planner/records';
import { zonedDay } from '@veltrana/shared/planner/timeZones';
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';

import { NEWCOMER } from '../../../backend/story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../../../backend/testing';

// The page's own modules against the real backend. Made here is only what a browser brings along.

const PATIENCE_MS = 20_000; // for a busy machine
/**
 * The target lies far ahead, so the days in 2026 that the tests use fall before it. Tests about
 * deadlines move a task or the target on purpose.
 */
const GOAL = { name: 'Klausur', startFrom: '2026-01-01', targetDate: '2099-01-01', bufferDays: 0 };
/**
 * Stands in for the screens that the actions call back. The calls are cleared before each test.
 */
const ui = {
  taskRemoved: vi.fn<(ids: readonly string[]) => void>(),
  celebrateDay: vi.fn<(day: string) => void>(),
  clearDurationAnswer: vi.fn<(id: string) => void>(),
};

/**
 * Backend, session and page are made once and shared by all tests, so what one test stores is
 * still there in the next.
 */
let backend: TestBackend;
let browser: Browser;
let page: Awaited<ReturnType<typeof openPage>>;
/** What happens to a write on its way, by its number since the test began. */
let onTheWay: (write: number) => Promise<void> | void;
/**
 * The goal and its tasks are new for each test, which keeps tests from meddling with each other's
 * tasks.
 */
let lernzielId: string;
let tasks: Aufgabe[];

// The order matters: the backend must be up before its addresses are known, and the environment
// and globals must be stubbed before `openPage` loads the page's modules, which may read them
// while loading.
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  browser = await signIn(backend, NEWCOMER);
  // Keeps the real `fetch` before the global is replaced. Calling the global inside the stub would
  // call the stub again.
  const send = fetch;
  vi.stubEnv('NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL', backend.addresses.backendUrl);
  vi.stubGlobal(
    'fetch',
    vi.fn<typeof fetch>(async (address, options) => {
      // Only writes wait for the hook, but the number passed on counts all requests since the
      // mocks were cleared, reads included. The first request of a test has number 1.
      if (options?.method === 'POST') await onTheWay(vi.mocked(fetch).mock.calls.length);
      const headers = new Headers(options?.headers);
      headers.set('origin', backend.addresses.pageUrl);
      // Built anew for each request from the browser's current cookies, so emptying that map signs
      // the page out at once.
      headers.set('cookie', [...browser.cookies].map((pair) => pair.join('=')).join('; '));
      return send(address, { ...options, headers });
    }),
  );
  vi.spyOn(console, 'error').mockReturnValue(); // where reports go without monitoring
  vi.spyOn(console, 'warn').mockReturnValue();
  // A bare event target is enough for the page to listen on and for `canLeave` to dispatch to.
  vi.stubGlobal('window', Object.assign(new EventTarget(), { location: { pathname: '/' } }));
  vi.stubGlobal('document', new EventTarget());
  vi.stubGlobal('navigator', { onLine: true });
  page = await openPage();
});

afterAll(async () => {
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  await backend.stop();
});

/**
 * Imports inside the function, because imports at the top would run before the stubs are in place.
 * Errors and infos both end up in `say`, so a test sees every word in the order it was said.
 */
async function openPage() {
  const { api, queryClient } = await import('@/lib/api');
  const { openToasts } = await import('@/lib/errorHandling/toasts');
  const { createLernplanerActions } = await import('./mutations');
  const say = vi.fn<(title: string, options: { id: number }) => number>();
  const dismiss = vi.fn<(id: number) => void>();
  openToasts({ dismiss, error: say, info: say, getToasts: () => [] } as never);
  return { api, dismiss, queryClient, say, actions: createLernplanerActions(ui) };
}

/**
 * A promise that the test settles by hand, to hold requests back. The executor runs at once, so
 * the resolver is there before the gate is returned.
 */
function closedGate() {
  let open = () => {};
  const isOpen = new Promise<void>((resolve) => (open = resolve));
  return { isOpen, open: () => open() };
}

/** A goal with twelve tasks, none of them planned. */
beforeEach(async () => {
  // Comes first, or the hook of the previous test would still act on the writes made here.
  onTheWay = () => {};
  const { api, queryClient } = page;
  await queryClient.fetchQuery(api.lernplaner.getAll.queryOptions());
  const items = Array.from({ length: 12 }, (_, index) => {
    return { title: `Aufgabe ${index}`, minutes: 30, day: null, fixed: null };
  });
  lernzielId = await page.actions.createLernziel(GOAL, [{ art: 'aufgaben', name: 'Üben', items }]);
  // The plan still holds goals of earlier tests, so the tasks are picked by the new goal's id.
  tasks = readPlan().aufgaben.filter((task) => task.lernzielId === lernzielId);
  // Comes last, so that the requests and toasts of this preparation do not count. The
  // implementations stay, and `fetch` goes on forwarding.
  vi.clearAllMocks();
});

const readPlan = () => page.queryClient.getQueryData(page.api.lernplaner.getAll.queryKey())!;
/**
 * Typed as if the task were always there, yet it gives undefined for one that has left the plan.
 */
const readTask = (id: string) => readPlan().aufgaben.find((task) => task.id === id)!;
/** Or the browser asks first. */
const canLeave = () => window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
/**
 * Takes what follows the last dot of the path, so a path ending in `lernplaner.setTaskDay` becomes
 * `setTaskDay`.
 */
const requests = () =>
  vi.mocked(fetch).mock.calls.map(([address]) => new URL(address as string).pathname.split('.').at(-1));

test('ten quick changes show at once and arrive in order, and a refused one is taken back alone', async () => {
  const { actions, say } = page;
  const ids = tasks.slice(0, 10).map(({ id }) => id);
  const refusedId = ids[4]!;
  const gate = closedGate();
  // Every write waits at the gate, so what shows before it opens cannot come from the backend.
  onTheWay = () => gate.isOpen;
  // The fifth change is the one to be refused: its time window ends before it begins. The others
  // get days that follow one another.
  const change = (id: string, index: number) =>
    id === refusedId
      ? actions.setTaskTimeWindow(id, '10:00', '09:00')
      : actions.setTaskDay(id, addDays('2026-05-01', index));

  const answers = ids.map(change);
  const isShown = (id: string) => readTask(id).day !== null || readTask(id).timeWindow !== null;
  await vi.waitFor(() => expect(ids.every(isShown)).toBe(true), PATIENCE_MS);
  // All ten changes show, but only one request is out; the other nine wait for their turn.
  expect(requests()).toEqual(['setTaskDay']);
  // The page cancels the event while changes are still under way, and `dispatchEvent` then returns
  // false.
  expect(canLeave()).toBe(false);

  gate.open();
  expect(await Promise.all(answers)).toEqual(ids.map((id) => id !== refusedId));
  // The refused change is undone, and the nine others still show, including those made after it.
  expect(ids.filter((id) => !isShown(id))).toEqual([refusedId]);
  expect(canLeave()).toBe(true);
  expect(say.mock.calls.map(([title]) => title)).toEqual(['Ungültige Anfrage']);

  // The plan is read once after the last write, and not after each of them.
  expect(requests().filter((name) => name === 'getAll')).toHaveLength(1);
  expect(requests().at(-1)).toBe('getAll');
  const sent = vi.mocked(fetch).mock.calls.map(([, options]) => JSON.stringify(options?.body ?? ''));
  // Finds the first request that mentions each task. The positions must be 0 to 9, in the order of
  // the changes.
  expect(ids.map((id) => sent.findIndex((body) => body.includes(id)))).toEqual(ids.map((_, index) => index));
});

test('a change that fails leaves a later one of the same task alone', async () => {
  const { actions, say } = page;
  const { id } = tasks[0]!;
  const gate = closedGate();
  // The first write is lost at once, while the second is held back, so the failure is dealt with
  // while the later change is still open.
  onTheWay = (write) => (write === 1 ? Promise.reject(new TypeError('Failed to fetch')) : gate.isOpen);
  const answers = [actions.setTaskDay(id, '2026-05-01'), actions.setTaskDay(id, '2026-05-02')];
  await vi.waitFor(() => expect(say).toHaveBeenCalledOnce(), PATIENCE_MS);
  // Undoing the first change must not bring back the empty day from before it, because the second
  // change has set the day since.
  expect(readTask(id).day).toBe('2026-05-02');

  gate.open();
  expect(await Promise.all(answers)).toEqual([false, true]);
  // One entry in the history shows that only the second change was stored.
  expect(readTask(id)).toMatchObject({ day: '2026-05-02', history: [{ kind: 'verschoben' }] });
});

test('whoever has a task after its target date is told that it will not stay, however it came there', async () => {
  const { actions, say } = page;
  const { id } = tasks[0]!;
  // The target date itself still counts as in time, so nothing is said.
  await actions.setTaskDay(id, GOAL.targetDate);
  expect(say).not.toHaveBeenCalled();

  // Moves the task to 2 January 2099, one day past the target.
  await actions.postponeTask(id, 1);
  await actions.setTaskNote(id, 'Trotzdem');
  await actions.deselectTask(id);
  await actions.reselectTask(id);
  await actions.setTaskDay(id, '2098-12-02');
  // The task stays on 2 December while the target moves. It is late for 30 November, and still
  // late for 1 December, so both changes bring a word.
  await actions.updateGoal(lernzielId, { ...GOAL, targetDate: '2098-11-30' });
  await actions.updateGoal(lernzielId, { ...GOAL, targetDate: '2098-12-01' });
  const late = {
    art: 'einzelaufgabe',
    title: 'Nacharbeit',
    minutes: 30,
    day: '2099-01-02',
    fixed: null,
  } as const;
  await actions.createLernziel(GOAL, [late]);
  // The steps up to the return to 2 December bring one word between them, the two new targets one
  // each, and the new goal with a late task the last.
  expect(say.mock.calls.map(([title]) => title)).toEqual([
    'Nach dem Zieldatum am Do 1.1. bleiben nur Termine im Plan.',
    'Nach dem Zieldatum am So 30.11. bleiben nur Termine im Plan.',
    'Nach dem Zieldatum am Mo 1.12. bleiben nur Termine im Plan.',
    'Nach dem Zieldatum am Do 1.1. bleiben nur Termine im Plan.',
  ]);
});

test('a change that gets no answer is taken back, and those behind it arrive', async () => {
  // Only timeouts are faked. They also advance with real time, so that waiting elsewhere in the
  // page and the requests does not come to a halt.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  const [silent, next] = tasks as [Aufgabe, Aufgabe];
  // The first write never gets an answer; the second goes through untouched.
  onTheWay = (write) => (write === 1 ? new Promise(() => {}) : undefined);
  const answers = [silent, next].map(({ id }) => page.actions.setTaskDay(id, '2026-05-01'));
  // Within these 30 seconds the page gives up on the first write, which frees the queue for the
  // second.
  await vi.advanceTimersByTimeAsync(30_000);

  expect(await Promise.all(answers)).toEqual([false, true]);
  expect([silent, next].map(({ id }) => readTask(id).day)).toEqual([null, '2026-05-01']);
  expect(page.say).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

test('without a connection a change has failed before the plan can be read again', async () => {
  const lost = () => Promise.reject(new TypeError('Failed to fetch'));
  const gate = closedGate();
  // The write fails at once, and the reading of the plan after it is held at the gate. The answer
  // has to come without waiting for that reading.
  vi.mocked(fetch)
    .mockImplementationOnce(lost)
    .mockImplementationOnce(() => gate.isOpen.then(lost));
  expect(await page.actions.setTaskNote(tasks[0]!.id, 'Im Zug')).toBe(false);
  await vi.waitFor(() => expect(requests()).toContain('getAll'), PATIENCE_MS);
  gate.open();
});

test('the word of a failure goes once the same change has gone well, and no other', async () => {
  const { actions, dismiss, say } = page;
  const [first, second] = [tasks[0]!.id, tasks[1]!.id];
  onTheWay = () => Promise.reject(new TypeError('Failed to fetch'));
  await actions.setTaskDay(first, '2026-05-01');
  onTheWay = () => {};
  // The same kind of change, but for another task, so the word about the first one has to stay.
  await actions.setTaskDay(second, '2026-05-01');
  expect(dismiss).not.toHaveBeenCalled();
  await actions.setTaskDay(first, '2026-05-01');
  // The id that was handed over with the toast is the one that has to be dismissed.
  expect(dismiss).toHaveBeenCalledExactlyOnceWith(say.mock.lastCall?.[1].id);
});

test('a change that is stored, and then cannot be read, is said to be stored', async () => {
  const { actions, say } = page;
  // Runs during the write and lines up a 403 for the next request, which is the reading of the
  // plan. The write itself has already taken its own implementation and is not affected.
  onTheWay = () => void vi.mocked(fetch).mockResolvedValueOnce(new Response(null, { status: 403 }));
  expect(await actions.setTaskNote(tasks[0]!.id, 'Rn. 12')).toBe(true);
  expect(say).toHaveBeenCalledWith('Dein Plan konnte nicht neu geladen werden', expect.anything());
});

test('a stored change shows, and keeps nobody waiting, while the plan is slowly read again', async () => {
  const { id } = tasks[0]!;
  const gate = closedGate();
  const send = vi.mocked(fetch).getMockImplementation()!;
  // The first request, the deletion, passes as usual; the second, which reads the plan, waits at
  // the gate.
  vi.mocked(fetch)
    .mockImplementationOnce(send)
    .mockImplementationOnce((...request) => gate.isOpen.then(() => send(...request)));
  expect(await page.actions.deleteTask(id)).toBe(true);
  // The reading is still held back, so the task has gone from the cached plan without it.
  expect(readTask(id)).toBeUndefined();
  gate.open();
});

/**
 * The request reaches the backend and takes effect, and only the answer is lost. To the page this
 * looks just like a request that never arrived. Returns the mock, so that more outcomes can be
 * lined up behind it.
 */
function loseNextAnswer() {
  const send = vi.mocked(fetch).getMockImplementation()!;
  return vi.mocked(fetch).mockImplementationOnce(async (...request) => {
    await send(...request);
    throw new TypeError('Failed to fetch');
  });
}

test('a change whose answer got lost counts as failed only until the plan shows it', async () => {
  const { actions, dismiss, say } = page;
  const changes = [
    () => actions.setTaskDay(tasks[0]!.id, '2026-05-01'),
    () => actions.addTask({ minutes: 0, title: 'Drucken' }).catch(() => {}),
  ];
  for (const change of changes) {
    loseNextAnswer();
    await change();
    // The toast goes without another try, as soon as the plan that was read again contains the
    // change.
    await vi.waitFor(() => expect(dismiss).toHaveBeenLastCalledWith(say.mock.lastCall?.[1].id), PATIENCE_MS);
  }
  expect(dismiss).toHaveBeenCalledTimes(2);
});

test('a step whose answer got lost is taken once, until the plan shows it', async () => {
  const { id } = tasks[0]!;
  await page.actions.setTaskDay(id, '2026-05-01');
  loseNextAnswer().mockRejectedValueOnce(new TypeError('Failed to fetch')); // nor can the plan be read
  // The backend has moved the task to 2 May, but the page can learn that neither from the answer
  // nor from the plan.
  expect(await page.actions.shiftTaskDays(id, 1)).toBe(false);
  expect(await page.actions.shiftTaskDays(id, 1)).toBe(true);
  // Trying again must not add a second step: the day is 2 May and not 3 May.
  expect(readTask(id).day).toBe('2026-05-02');

  // This time the plan can be read, so the page sees the step arrive on 3 May. The next shift is
  // then a new step and leads to 4 May.
  loseNextAnswer();
  await page.actions.shiftTaskDays(id, 1);
  await vi.waitFor(() => expect(readTask(id).day).toBe('2026-05-03'), PATIENCE_MS);
  expect(await page.actions.shiftTaskDays(id, 1)).toBe(true);
  expect(readTask(id).day).toBe('2026-05-04');
});

test('a task is put off from its day, and a missed one from today', async () => {
  const { id } = tasks[0]!;
  // Taken in the plan's own time zone, as the day there can differ from the one on this machine.
  const today = zonedDay(readPlan().einstellungen.timeZone);
  const putOffFrom = async (day: string) => {
    await page.actions.setTaskDay(id, day);
    await page.actions.postponeTask(id, 1);
    return readTask(id).day;
  };
  // Five days ahead becomes six. Five days ago becomes tomorrow and not four days ago, since a
  // missed task counts from today.
  expect(await putOffFrom(addDays(today, 5))).toBe(addDays(today, 6));
  expect(await putOffFrom(addDays(today, -5))).toBe(addDays(today, 1));
});

test('an appointment is not sent to a day that skips its time', async () => {
  const { actions, say } = page;
  const { id } = tasks[0]!;
  // Sent past the page's actions, so its cached plan does not change at once. The two changes
  // below have it read the plan again.
  await browser.api.lernplaner.updateSettings.mutate({
    timeZone: 'Europe/Berlin',
    learnDays: [],
    minutesPerWeekday: {},
  });
  expect(await actions.setTaskTimeWindow(id, '02:30', '03:30')).toBe(true);
  // 27 March is an ordinary day, so 02:30 exists there.
  expect(await actions.setTaskDay(id, '2026-03-27')).toBe(true);
  vi.clearAllMocks();

  // In Berlin the clock skips from 02:00 to 03:00 on 28 March 2027 and on 29 March 2026. The
  // message names the earlier of the two, although it comes last in the list.
  expect(await actions.copyTaskToDays(id, ['2027-03-28', '2026-03-30', '2026-03-29'])).toBe(false);
  // Two days after 27 March is the 29th, the day without 02:30.
  expect(await actions.shiftTaskDays(id, 2)).toBe(false);
  // Nothing was sent: the page itself refused both, including the copy to 30 March, which would
  // have been possible.
  expect(requests()).toEqual([]);
  const words = 'Diese Uhrzeit gibt es am 29.3.2026 wegen der Zeitumstellung nicht.';
  expect(say.mock.calls.map(([title]) => title)).toEqual([words, words]);
});

describe('the screens hear', () => {
  test('of tasks that left the plan', async () => {
    const { actions } = page;
    const ids = tasks.map(({ id }) => id);
    await actions.updateGoal(lernzielId, { ...GOAL, name: 'Examen' });
    await actions.deselectPackage(tasks[0]!.lernpaketId!);
    await actions.updateGoal(lernzielId, { ...GOAL, targetDate: '2026-01-02' });
    await actions.deleteTask(ids[0]!);
    // Each of the four actions reports once. Renaming the goal removes nothing and passes an empty
    // list, deselecting the package and the early target pass all twelve ids, and the deletion
    // passes one.
    expect(ui.taskRemoved.mock.calls.map(([removed]) => removed)).toEqual([[], ids, ids, [ids[0]]]);
  });

  test('of a day that is done', async () => {
    const { actions } = page;
    const { readPlanToday } = await import('./today');
    const today = readPlanToday();
    const [first, second] = [tasks[0]!.id, tasks[1]!.id];
    // Both tasks must lie on today before the first is ticked off, or the day would be done with
    // just one.
    await Promise.all([actions.setTaskDay(first, today), actions.setTaskDay(second, today)]);
    await actions.toggleTaskDone(first);
    expect(ui.celebrateDay).not.toHaveBeenCalled();
    await actions.toggleTaskDone(second);
    expect(ui.celebrateDay).toHaveBeenCalledWith(today);
    await actions.toggleTaskDone(second);
    // Ticking the task a second time takes the tick back, and the question about its duration has
    // to go with it.
    expect(ui.clearDurationAnswer).toHaveBeenCalledWith(second);
    // An id that the plan does not know gives false instead of throwing.
    expect(await actions.toggleTaskDone('niemand')).toBe(false);
    await actions.deleteGoal(lernzielId);
  });
});

test('what was created is there when its id comes', async () => {
  const id = await page.actions.addTask({ title: 'Drucken', minutes: 0 });
  // Read without waiting any further: once the id is returned, the cached plan must already
  // contain the task.
  expect(readTask(id).title).toBe('Drucken');
  const range = await page.actions.addFreeRange({ from: '2026-05-01', to: '2026-05-03', reason: '' });
  expect(readPlan().einstellungen.freeRanges.at(-1)?.id).toBe(range);
});

test('contents that changed are listed anew', async () => {
  const { actions, api, queryClient, say } = page;
  const cases = api.caisy.app.getAllCases.queryOptions();
  // Loads the list first, as only a query that is in the cache can be seen to be invalidated.
  await queryClient.fetchQuery(cases);
  const item = {
    contentId: 'fort',
    kind: 'case',
    title: 'Fort',
    minutes: 45,
    estimated: false,
    lesson: null,
  } as const;
  // The backend refuses this content, and the page takes that as a sign that its lists are out of
  // date.
  expect(
    await actions.addLernpaketFromDraft(lernzielId, { art: 'inhalte', name: 'Fälle', items: [item] }),
  ).toBe(false);
  expect(queryClient.getQueryState(cases.queryKey)?.isInvalidated).toBe(true);
  expect(say).toHaveBeenCalledOnce();
});

test('whoever is signed out meanwhile gets no word about it', async () => {
  // A copy, because the map itself is emptied on the next line.
  const cookies = [...browser.cookies];
  browser.cookies.clear();
  expect(await page.actions.setTaskNote(tasks[0]!.id, 'Rn. 12')).toBe(false);
  expect(page.say).not.toHaveBeenCalled();
  // The session is shared, so without this the preparation of any test added after this one would
  // run signed out.
  cookies.forEach(([name, value]) => browser.cookies.set(name, value));
});
