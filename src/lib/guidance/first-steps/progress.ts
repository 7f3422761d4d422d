/*
 * Derives counts, visibility and status texts from a FirstStepsState without keeping any state of
 * its own. The section progress is the core: it picks the available tasks of a section, gives each
 * a status and counts them, and the helpers for visible, complete and all sections build on that.
 * Completed ids arrive as plain strings and are narrowed to the known tasks, whose fixed order
 * also decides which task comes next.
 */
import {
  FIRST_STEPS_SECTION_IDS,
  FIRST_STEPS_TASK_IDS,
  FIRST_STEPS_TASK_SECTIONS,
  type FirstStepsSectionId,
  type FirstStepsTaskId,
} from '@veltrana/shared/guidance/firstSteps';
import type { FirstStepsState } from '@veltrana/shared/guidance/firstStepsState';

export type FirstStepsTaskStatus = 'done' | 'skipped' | 'open';

export type FirstStepsSectionProgress = {
  id: FirstStepsSectionId;
  tasks: { id: FirstStepsTaskId; status: FirstStepsTaskStatus }[];
  /** Skipped ones count, too. */
  done: number;
  /**
   * Already contained in done, so the two must not be added. With one task completed, one skipped
   * and two open, done is 2 and skipped is 1.
   */
  skipped: number;
  total: number;
  /**
   * False for a section without tasks, although nothing is open there.
   */
  isComplete: boolean;
  isClosed: boolean;
  nextTaskId: FirstStepsTaskId | null;
};

export function getFirstStepsSectionProgress(
  id: FirstStepsSectionId,
  state: FirstStepsState,
): FirstStepsSectionProgress {
  const completed = getCompletedFirstStepsTaskIds(state.taskStatuses);
  const statusOf = (taskId: FirstStepsTaskId): FirstStepsTaskStatus => {
    // Comes before the look at skipped tasks, so a task that was skipped and later completed
    // counts as done.
    if (completed.has(taskId)) return 'done';
    return state.skippedTaskIds.includes(taskId) ? 'skipped' : 'open';
  };
  // Tasks without access are left out before counting. Otherwise they could stay open and keep the
  // section from completing.
  const tasks = FIRST_STEPS_TASK_IDS.filter(
    (taskId) => FIRST_STEPS_TASK_SECTIONS[taskId] === id && isFirstStepsTaskAvailable(taskId, state.access),
  ).map((taskId) => ({ id: taskId, status: statusOf(taskId) }));
  const open = tasks.filter(({ status }) => status === 'open');

  return {
    id,
    tasks,
    done: tasks.length - open.length,
    skipped: tasks.filter(({ status }) => status === 'skipped').length,
    total: tasks.length,
    isComplete: tasks.length > 0 && open.length === 0,
    isClosed: state.closedSections.includes(id),
    nextTaskId: open[0]?.id ?? null,
  };
}

/** Nothing for a section that has no tasks, or that the user has closed. */
export function getVisibleFirstStepsSection(
  id: FirstStepsSectionId | undefined,
  state: FirstStepsState | undefined,
) {
  if (!id || !state) return null;
  const section = getFirstStepsSectionProgress(id, state);
  return section.total > 0 && !section.isClosed ? section : null;
}

/**
 * Unlike getVisibleFirstStepsSection, this keeps sections that the user has closed.
 */
export const getFirstStepsProgressOfAllSections = (state: FirstStepsState) =>
  FIRST_STEPS_SECTION_IDS.map((id) => getFirstStepsSectionProgress(id, state)).filter(
    ({ total }) => total > 0,
  );

export const getCompleteFirstStepsSectionIds = (state: FirstStepsState): ReadonlySet<FirstStepsSectionId> =>
  new Set(
    getFirstStepsProgressOfAllSections(state)
      .filter(({ isComplete }) => isComplete)
      .map(({ id }) => id),
  );

/** As the platform sends them: a newer one may know more tasks than this page. */
type TaskStatuses = readonly { taskId: string; status: string; source: string }[];

export const getCompletedFirstStepsTaskIds = (
  statuses: TaskStatuses | undefined,
): ReadonlySet<FirstStepsTaskId> => {
  const completed = new Set(
    statuses?.filter(({ status }) => status === 'completed').map(({ taskId }) => taskId),
  );
  // Filtering the known ids, not the received ones, drops unknown tasks and fixes the order.
  return new Set(FIRST_STEPS_TASK_IDS.filter((id) => completed.has(id)));
};

/** Those done before the user's eyes, not counted afterwards. */
export const getLiveCompletedFirstStepsTaskIds = (statuses: TaskStatuses | undefined) =>
  getCompletedFirstStepsTaskIds(statuses?.filter(({ source }) => source === 'live'));

/** Whatever is there at the first look is not new. */
export function diffFirstStepsTaskIds(
  seenIds: ReadonlySet<FirstStepsTaskId> | undefined,
  currentIds: ReadonlySet<FirstStepsTaskId>,
) {
  // The caller hands the returned seenIds to the next call. They only grow, so an id that goes
  // away and comes back is not new again.
  return {
    newIds: seenIds ? FIRST_STEPS_TASK_IDS.filter((id) => currentIds.has(id) && !seenIds.has(id)) : [],
    seenIds: new Set([...(seenIds ?? []), ...currentIds]),
  };
}

export const isFirstStepsTaskAvailable = (id: FirstStepsTaskId, access: FirstStepsState['access']) =>
  id !== 'use-ki-lektor' || access.llmFeedback;

/**
 * A skipped task does not meet a prerequisite, and without prerequisiteMetBy the result is false.
 */
export const isFirstStepsPrerequisiteMet = (
  { prerequisiteMetBy = [] }: { prerequisiteMetBy?: readonly FirstStepsTaskId[] },
  { tasks }: FirstStepsSectionProgress,
) => tasks.some(({ id, status }) => status === 'done' && prerequisiteMetBy.includes(id));

type Counts = Pick<FirstStepsSectionProgress, 'done' | 'skipped' | 'total'>;

/**
 * Skipped tasks are part of done, so 4 of 4 is reached even with all skipped; 0 of 0 is not.
 */
export const isFirstStepsSectionDone = ({ done, total }: Omit<Counts, 'skipped'>) =>
  total > 0 && done >= total;

/** On pill and chip. */
export function describeFirstStepsStatus({ done, skipped, total }: Counts) {
  // 'Alles erledigt' is kept for sections in which nothing was skipped.
  if (isFirstStepsSectionDone({ done, total })) return skipped > 0 ? 'Fertig' : 'Alles erledigt';
  return skipped > 0 ? `${done} von ${total}` : `${done} von ${total} erledigt`;
}

/** Above the tasks. */
export const describeFirstStepsCounts = ({ done, skipped, total }: Counts) =>
  skipped > 0 ? `${done} von ${total} · ${skipped} übersprungen` : `${done} von ${total} erledigt`;
