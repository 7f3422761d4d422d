import { MutationObserver, notifyManager } from '@tanstack/react-query';
import type { inferRouterInputs, inferRouterOutputs } from '@trpc/server';
import type { AppRouter } from '@veltrana/backend/router';
import { tasksAfterTargetDate } from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { PLAN_PATCHES } from '@veltrana/shared/planner/planPatches';
import type { Aufgabe, LernplanerData } from '@veltrana/shared/planner/records';
import { type PlannerPatch, TASK_PATCHES } from '@veltrana/shared/planner/taskPatches';
import { targetDateMessage } from '@veltrana/shared/planner/texts';
import { goalById, isTaskSelected } from '@veltrana/shared/planner/view';

import { api, apiClient, queryClient } from '@/lib/api';
import { mayBeDone } from '@/lib/api/apiFailure';
import { callOffReadings, waitForLists } from '@/lib/api/listsBehind';
import { unansweredWrites } from '@/lib/api/unansweredWrites';
import { hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';
import { showErrorToast, toast } from '@/lib/errorHandling/toast';
import { holdUnsavedChangesGuard } from '@/lib/unsavedChanges';

import { invalidateCmsContentLists } from './contentLists';
import { readPlanToday } from './today';

type Inputs = inferRouterInputs<AppRouter>['lernplaner'];
type Outputs = inferRouterOutputs<AppRouter>['lernplaner'];
export type PlannerWrite = Exclude<keyof Inputs, 'getAll'>;

/**
 * Sends a change of the plan, after those before it. The frequent ones show at once, and are taken back with a word to
 * the user when they fail. It ends when the whole burst has: then the cache holds what the backend made of it, unless
 * reading the plan again takes long.
 */
export async function writePlanner<Name extends PlannerWrite>(
  name: Name,
  input: Inputs[Name],
  requestId?: string,
): Promise<Outputs[Name]> {
  // What still waits for its turn shows already, and would be lost with the page.
  const releasePage = holdUnsavedChangesGuard();
  const before = queryClient.getQueryData(queryKey);
  const write = { name, input, before, releasePage, requestId, today: readPlanToday() };
  try {
    return (await writes.mutate(write)) as Outputs[Name];
  } finally {
    await untilNoneIsPending();
    tellOfTargetDate(write);
    // The screens hear of the cache a moment later. Until then they show what was just taken back as if it were stored.
    await new Promise<void>((told) => notifyManager.schedule(told));
  }
}

type Write = {
  name: PlannerWrite;
  input: unknown;
  requestId?: string;
  before: LernplanerData | undefined;
  today: Day;
  releasePage: () => void;
};
/** Tasks that a patch changed, as the cache held them before and after. */
type Snapshot = { before: Aufgabe; after: Aufgabe }[];

const mutationKey = ['lernplaner'];
const { queryKey } = api.lernplaner.getAll.queryOptions();

const writes = new MutationObserver<unknown, Error, Write, Snapshot>(queryClient, {
  mutationKey,
  scope: { id: 'lernplaner' }, // one at a time, in the order of the calls
  networkMode: 'always', // without a connection a change fails, and is taken back, while people still look
  mutationFn: ({ input, name, requestId }) => procedures[name]!.mutate(input, { context: { requestId } }),
  onMutate: showAtOnce,
  onError(error, write, snapshot) {
    if (snapshot) takeBack(snapshot);
    tellFailure(error, write);
  },
  onSuccess(_answer, write) {
    forgetFailure(write);
    showStored(write);
  },
  async onSettled(_answer, error, { releasePage }) {
    releasePage();
    const isLast = queryClient.isMutating({ mutationKey }) === 1;
    if (!isLast) return;
    const reading = readAgain().then((isRead) => isRead || error || offerToReadAgain());
    // Where the backend can't be reached, reading takes several tries as well, and nobody has to wait for them.
    const isUnreachable = error && mayBeDone(error);
    if (!isUnreachable) await waitForLists(reading);
  },
});

const procedures = apiClient.lernplaner as unknown as Record<
  string,
  { mutate: (input: unknown, options: { context: { requestId?: string } }) => Promise<unknown> }
>;
type Patches = Partial<Record<PlannerWrite, unknown>>;
const patchOf = (patches: Patches, name: PlannerWrite) => patches[name] as PlannerPatch<unknown> | undefined;

async function showAtOnce({ input, name, today }: Write): Promise<Snapshot> {
  const patch = patchOf(TASK_PATCHES, name);
  if (!patch) return [];
  await callOffReadings(queryClient, queryKey);
  const before = queryClient.getQueryData(queryKey);
  if (!before) return [];

  queryClient.setQueryData(queryKey, patch(before, input, today));
  // The cache keeps copies: only the tasks that it gives back can be told apart later.
  const after = queryClient.getQueryData(queryKey) ?? before;
  return after.aufgaben
    .map((task, index) => ({ before: before.aufgaben[index]!, after: task }))
    .filter((task) => task.after !== task.before);
}

function showStored({ input, name, today }: Write) {
  const patch = patchOf(PLAN_PATCHES, name);
  if (patch) queryClient.setQueryData(queryKey, (plan) => plan && patch(plan, input, today));
}

/** Leaves tasks alone that something else has changed since. */
function takeBack(snapshot: Snapshot) {
  const earlier = new Map(snapshot.map(({ after, before }) => [after, before]));
  queryClient.setQueryData(queryKey, (plan) => {
    if (!plan?.aufgaben.some((task) => earlier.has(task))) return undefined;
    return { ...plan, aufgaben: plan.aufgaben.map((task) => earlier.get(task) ?? task) };
  });
}

async function readAgain() {
  await queryClient.invalidateQueries({ queryKey, refetchType: 'all' });
  const plan = queryClient.getQueryState(queryKey);
  // A next change may have called the reading off.
  if (!plan?.isInvalidated)
    unansweredWrites.settleAll(['lernplaner.moveTaskOrder', 'lernplaner.shiftTaskDays']);
  if (plan?.status !== 'success') return false;
  for (const { lost } of failures.values()) if (lost && isShown(lost)) forgetFailure(lost);
  return true;
}

/** What doesn't show although it is stored would be entered a second time. */
function offerToReadAgain() {
  toast.error('Dein Plan konnte nicht neu geladen werden', {
    description: 'Deine Änderung ist gespeichert.',
    action: {
      label: 'Erneut versuchen',
      onClick: () => void readAgain().then((isRead) => isRead || offerToReadAgain()),
    },
  });
}

/** The lists are read again by themselves: reloading the page would only cost what was entered. */
const CONTENT_LOST = 'Einen der Inhalte gibt es nicht mehr. Prüfe deine Auswahl und versuche es erneut.';

/** What the user was told, by the write that failed, or that is done and only its answer got `lost`. */
const failures = new Map<string, { toastId: string | number; lost?: Write }>();
const keyOf = ({ input, name }: Write) => JSON.stringify([name, input]);

function tellFailure(error: Error, write: Write) {
  const isContentLost = hasClientErrorIdentifier(error, 'lernplaner-content-changed');
  if (isContentLost) void invalidateCmsContentLists();
  const toastId = showErrorToast(error, isContentLost ? { text: CONTENT_LOST } : {});
  if (toastId === undefined) return;
  failures.set(keyOf(write), { toastId, lost: mayBeDone(error) ? write : undefined });
}

/** That the last attempt failed is no news once this one goes well. Equal failures share one toast. */
function forgetFailure(write: Write) {
  const toastId = failures.get(keyOf(write))?.toastId;
  failures.delete(keyOf(write));
  const isShared = [...failures.values()].some((other) => other.toastId === toastId);
  if (toastId !== undefined && !isShared) toast.dismiss(toastId);
}

/** Whether the plan is by now as the write was to make it. */
function isShown({ before, input, name, today }: Write) {
  const plan = queryClient.getQueryData(queryKey);
  if (!plan || !before) return false;
  if (name !== 'addTask') return patchOf(TASK_PATCHES, name)?.(plan, input, today) === plan;
  const { title } = input as Inputs['addTask'];
  const countIn = ({ aufgaben }: LernplanerData) => aufgaben.filter((task) => task.title === title).length;
  return countIn(plan) > countIn(before);
}

/** Whoever plans a task for after its goal's target date, in whichever way, would look for it in vain. */
function tellOfTargetDate({ before, today }: Write) {
  const plan = queryClient.getQueryData(queryKey);
  if (!plan || !before) return;
  const keyOfPlace = (data: LernplanerData, { day, id, lernzielId }: Aufgabe) =>
    `${id} ${day} ${goalById(data, lernzielId)?.targetDate}`;
  const known = new Set(tasksAfterTargetDate(before, today).map((task) => keyOfPlace(before, task)));
  const task = tasksAfterTargetDate(plan, today).find(
    (candidate) => isTaskSelected(plan, candidate) && !known.has(keyOfPlace(plan, candidate)),
  );
  const goal = goalById(plan, task?.lernzielId);
  if (goal) toast.info(targetDateMessage(goal), { id: 'target-date' });
}

function untilNoneIsPending() {
  const isDone = () => queryClient.isMutating({ mutationKey }) === 0;
  return new Promise<void>((resolve) => {
    if (isDone()) return resolve();
    const unsubscribe = queryClient.getMutationCache().subscribe(() => {
      if (!isDone()) return;
      unsubscribe();
      resolve();
    });
  });
}
