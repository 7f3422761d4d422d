/*
 * Builds the actions through which the planner's screens change a plan. An action hands a named
 * write with its input to `writePlanner`. Most go through `succeeds`, which turns a thrown failure
 * into false. `removeTasks` and `deleteRecord` stack on top of it, so that the screens' callbacks
 * and the clean-up of unsaved texts run only after a write went through. Actions that give a timed
 * task a day or a new time first check that the time exists there, and send nothing if it does
 * not. Those that create something let a failure reach the caller and make sure the cached plan
 * lists the new id.
 */
import { isDayDone, isMissed } from '@veltrana/shared/planner/dayPlan';
import { addDays, type ClockTime, type Day } from '@veltrana/shared/planner/days';
import { draftName, toWireDraft } from '@veltrana/shared/planner/drafts';
import { goalTasks, lernpaketTasks } from '@veltrana/shared/planner/goals';
import { addFreeRange, type GoalFields } from '@veltrana/shared/planner/planPatches';
import type {
  FreeRange,
  LernpaketDraft,
  LernplanerData,
  LernplanerEinstellungen,
  TimeWindow,
} from '@veltrana/shared/planner/records';
import { dstGapMessage } from '@veltrana/shared/planner/texts';
import { findMissingTimeWindowEnd } from '@veltrana/shared/planner/timeZones';
import { goalById, isGoalActive, lernpaketById, taskById } from '@veltrana/shared/planner/view';

import { queryClient } from '@/lib/api';
import { toast } from '@/lib/errorHandling/toast';
import { unsavedTexts } from '@/lib/unsavedTexts';

import { lernplanerQueryOptions, readLernplanerData } from './queries';
import { readPlanToday } from './today';
import { type PlannerWrite, writePlanner } from './writeQueue';

type StudyTimes = Pick<LernplanerEinstellungen, 'learnDays' | 'minutesPerWeekday' | 'timeZone'>;

/** What the planner's screens keep about tasks and days, and have to hear of. */
type PlannerUi = {
  /**
   * Can be called with an empty list, when `updateGoal` succeeds without ending the goal.
   */
  taskRemoved: (taskIds: readonly string[]) => void;
  celebrateDay: (day: Day) => void;
  clearDurationAnswer: (taskId: string) => void;
};

/**
 * All that people can change about their plan. Most answer whether it worked, and the user has been told if not. Those
 * that create something answer its id, which the cache knows by then, or fail.
 */
export function createLernplanerActions(ui: PlannerUi) {
  /** A write after which tasks are off the plan. */
  async function removeTasks<Name extends PlannerWrite>(taskIds: string[], ...write: WriteCall<Name>) {
    // The caller gathered `taskIds` before this write began, since afterwards the plan may no
    // longer list those tasks under their goal or package.
    const isDone = await succeeds(...write);
    if (isDone) ui.taskRemoved(taskIds);
    return isDone;
  }

  /** For good: what was typed about it or its tasks, and never saved, goes along. */
  async function deleteRecord<Name extends PlannerWrite>(
    id: string,
    taskIds: string[],
    ...write: WriteCall<Name>
  ) {
    const isDone = await removeTasks(taskIds, ...write);
    // For a single task the same id stands here twice, as the record and as its own task.
    if (isDone) unsavedTexts.dropAbout([id, ...taskIds]);
    return isDone;
  }

  // The check comes first: if the task's time is skipped on that day, the user is told, no write
  // is sent and the answer is false.
  async function setTaskDay(taskId: string, day: Day) {
    return hasItsTimeOn(taskId, () => [day]) && succeeds('setTaskDay', { day, taskId });
  }
  async function shiftTaskDays(taskId: string, days: number) {
    // Only the day it lands on matters: a task on Monday shifted by 2 is checked for Wednesday. A
    // task without a day gives an empty list, which passes, so the write is still sent.
    const shifted = (day: Day | null) => (day ? [addDays(day, days)] : []);
    return hasItsTimeOn(taskId, shifted) && succeeds('shiftTaskDays', { days, taskId });
  }

  return {
    // Goals

    createLernziel: async (goal: GoalFields, drafts: LernpaketDraft[]) => {
      const input = { drafts: drafts.map(toWireDraft), goal };
      // Not wrapped in `succeeds`: the id is needed, and a failure has to reject so that the
      // caller doesn't go on to a goal that was never created.
      const { lernzielId } = await writePlanner('createLernziel', input);
      return untilListed(lernzielId, ({ lernziele }) => lernziele);
    },

    updateGoal: (lernzielId: string, patch: GoalFields) => {
      const view = readLernplanerData();
      const goal = goalById(view, lernzielId);
      // True only where the patch takes a goal from active to inactive, judged by laying the patch
      // over the goal as it is now. A goal that stays active, was inactive already or isn't found
      // yields no task ids, so the screens drop nothing.
      const ends = goal && isGoalActive(view, goal) && !isGoalActive(view, { ...goal, ...patch });
      return removeTasks(ends ? goalTaskIds(lernzielId) : [], 'updateGoal', { lernzielId, patch });
    },

    // Completing and archiving leave unsaved texts in place, unlike `deleteGoal`, which also drops
    // them.
    completeGoal: (lernzielId: string) =>
      removeTasks(goalTaskIds(lernzielId), 'completeGoal', { lernzielId }),
    archiveGoal: (lernzielId: string) => removeTasks(goalTaskIds(lernzielId), 'archiveGoal', { lernzielId }),
    deleteGoal: (lernzielId: string) =>
      deleteRecord(lernzielId, goalTaskIds(lernzielId), 'deleteGoal', { lernzielId }),
    restoreGoal: (lernzielId: string) => succeeds('restoreGoal', { lernzielId }),

    // Packages

    /** Answers the name of a skipped package that came back instead, or false when it failed. */
    addLernpaketFromDraft: async (
      lernzielId: string,
      draft: LernpaketDraft,
    ): Promise<{ resumed: string | null } | false> => {
      try {
        const input = { draft: toWireDraft(draft), lernzielId };
        const { lernpaketId, resumed } = await writePlanner('addLernpaket', input);
        // Keeps the three outcomes apart: `{ resumed: null }` for a new package, `{ resumed: name
        // }` for one that came back, and false for a failure. Callers must test for false before
        // reading `resumed`.
        if (!resumed) return { resumed: null };
        // The plan's own name for the package comes first; the draft's name steps in while the
        // plan doesn't list it.
        return { resumed: lernpaketById(readLernplanerData(), lernpaketId)?.name ?? draftName(draft) };
      } catch {
        return false;
      }
    },

    deselectPackage: (lernpaketId: string) =>
      removeTasks(packageTaskIds(lernpaketId), 'deselectPackage', { lernpaketId }),
    deleteLernpaket: (lernpaketId: string) =>
      deleteRecord(lernpaketId, packageTaskIds(lernpaketId), 'deleteLernpaket', { lernpaketId }),
    reselectPackage: (lernpaketId: string) => succeeds('reselectPackage', { lernpaketId }),
    markLessonDone: (lernpaketId: string, lessonIndex: number) =>
      succeeds('markLessonDone', { lernpaketId, lessonIndex }),

    // Tasks

    /** Another attempt under the same id adds nothing twice. */
    addTask: async ({ minutes, title }: { minutes: number; title: string }, requestId?: string) => {
      const { aufgabeId } = await writePlanner('addTask', { minutes, title }, requestId);
      return untilListed(aufgabeId, ({ aufgaben }) => aufgaben);
    },

    toggleTaskDone: async (taskId: string) => {
      const task = taskById(readLernplanerData(), taskId);
      if (!task) return false;
      // Any status other than 'erledigt' is switched to done, and 'erledigt' back to open.
      const done = task.status !== 'erledigt';
      // Read before the wait, so that a write running past midnight is still counted for the day
      // on which the task was ticked.
      const today = readPlanToday();
      if (!(await succeeds('setTaskDone', { done, taskId }))) return false;

      // The plan is read afresh below, because the answer depends on the state after the write.
      // Taking a tick back never celebrates; it only clears the answer about the duration.
      if (!done) ui.clearDurationAnswer(taskId);
      else if (isDayDone(readLernplanerData(), today)) ui.celebrateDay(today);
      return true;
    },

    setTaskDay,
    shiftTaskDays,
    /** To a later day than its own, or than today where that is over: nobody puts off a task to yesterday. */
    postponeTask: (taskId: string, days: number) => {
      const { today, ...view } = readLernplanerData();
      const task = taskById(view, taskId);
      // With today a Wednesday and `days` 1, a missed task from Monday goes to Thursday, where a
      // plain shift would put it on Tuesday. An unknown task counts as not late and takes the
      // shift.
      const isLate = task !== undefined && isMissed(task, today);
      return isLate ? setTaskDay(taskId, addDays(today, days)) : shiftTaskDays(taskId, days);
    },
    copyTaskToDays: async (taskId: string, days: Day[]) => {
      // One day without the task's time stops the whole copy, not just that day.
      return hasItsTimeOn(taskId, () => days) && succeeds('copyTaskToDays', { days, taskId });
    },
    setTaskTimeWindow: async (taskId: string, from: ClockTime, to: ClockTime) => {
      const view = readLernplanerData();
      const day = taskById(view, taskId)?.day;
      // The new times aren't on the task yet, so the window is put together here, in the time zone
      // of the settings. `hasItsTimeOn` would check the old window instead.
      const timeWindow = { from, to, timeZone: view.einstellungen.timeZone };
      // A task without a day has nothing to check yet and passes.
      return existsOn(day ? [day] : [], timeWindow) && succeeds('setTaskTimeWindow', { from, taskId, to });
    },

    clearTaskDay: (taskId: string) => succeeds('clearTaskDay', { taskId }),
    pinTask: (taskId: string) => succeeds('pinTask', { taskId }),
    unpinTask: (taskId: string) => succeeds('unpinTask', { taskId }),
    workAhead: (taskId: string) => succeeds('workAhead', { taskId }),
    startTask: (taskId: string) => succeeds('startTask', { taskId }),
    moveTaskOrder: (taskId: string, direction: -1 | 1) => succeeds('moveTaskOrder', { direction, taskId }),
    moveTaskToGoal: (taskId: string, lernzielId: string) =>
      succeeds('moveTaskToGoal', { lernzielId, taskId }),
    setTaskMinutes: (taskId: string, minutes: number) => succeeds('setTaskMinutes', { minutes, taskId }),
    adjustSiblingMinutes: (taskId: string, minutes: number, applyToSiblings: boolean) =>
      succeeds('adjustSiblingMinutes', { applyToSiblings, minutes, taskId }),
    setTaskNote: (taskId: string, note: string) => succeeds('setTaskNote', { note, taskId }),
    deselectTask: (taskId: string) => removeTasks([taskId], 'deselectTask', { taskId }),
    deleteTask: (taskId: string) => deleteRecord(taskId, [taskId], 'deleteTask', { taskId }),
    reselectTask: (taskId: string) => succeeds('reselectTask', { taskId }),

    // Study times

    updateSettings: ({ learnDays, minutesPerWeekday, timeZone }: StudyTimes) =>
      succeeds('updateSettings', { learnDays, minutesPerWeekday: { ...minutesPerWeekday }, timeZone }),
    /** Null gives the day back to its weekday. */
    setDayOverride: (day: Day, minutes: number | null) => succeeds('setDayOverride', { day, minutes }),
    addFreeRange: async (range: Omit<FreeRange, 'id'>) => {
      const { id } = await writePlanner('addFreeRange', range);
      queryClient.setQueryData(lernplanerQueryOptions.queryKey, (plan) => {
        const isListed = plan?.einstellungen.freeRanges.some((entry) => entry.id === id);
        // Returning undefined makes `setQueryData` leave the cache as it is, which covers both a
        // plan that isn't loaded and a range that is already listed. Without the check a refetch
        // that came first would lead to a duplicate.
        return plan && !isListed ? addFreeRange(plan, { id, ...range }) : undefined;
      });
      return id;
    },
    removeFreeRange: (id: string) => succeeds('removeFreeRange', { id }),
  };
}

/**
 * The arguments of `writePlanner` for one write, so that helpers can pass them on while name and
 * input are still checked against each other.
 */
type WriteCall<Name extends PlannerWrite> = Parameters<typeof writePlanner<Name>>;

async function succeeds<Name extends PlannerWrite>(...write: WriteCall<Name>): Promise<boolean> {
  try {
    // The `await` has to stay inside the `try`: a promise merely returned would reject past the
    // `catch`.
    await writePlanner(...write);
    return true;
  } catch {
    return false; // the queue has told the user
  }
}

/** Whoever creates something may open it at once. */
async function untilListed(id: string, listOf: (plan: LernplanerData) => readonly { id: string }[]) {
  const { queryKey } = lernplanerQueryOptions;
  const plan = queryClient.getQueryData(queryKey);
  const isListed = plan && listOf(plan).some((entry) => entry.id === id);
  // With `cancelRefetch: false` a fetch that is already running is joined rather than cancelled
  // and started again. An empty cache counts as not listed and also leads here.
  if (!isListed) await queryClient.refetchQueries({ queryKey }, { cancelRefetch: false });
  return id;
}

/**
 * Reads the plan at the moment of the call. As an argument of `removeTasks` or `deleteRecord` it
 * is evaluated before the write starts.
 */
function goalTaskIds(lernzielId: string) {
  return goalTasks(readLernplanerData(), lernzielId).map(({ id }) => id);
}

function packageTaskIds(lernpaketId: string) {
  return lernpaketTasks(readLernplanerData(), lernpaketId).map(({ id }) => id);
}

/** Whether an appointment can take place at its time on other days; tasks without a time always can. */
function hasItsTimeOn(taskId: string, daysOf: (day: Day | null) => Day[]) {
  const task = taskById(readLernplanerData(), taskId);
  // An unknown task passes as well, which leaves the answer to the write. `daysOf` receives the
  // task's present day, which only a shift needs.
  return !task?.timeWindow || existsOn(daysOf(task.day), task.timeWindow);
}

/** Tells the user of the first day on which a clock change skips the time. */
function existsOn(days: readonly Day[], timeWindow: TimeWindow) {
  // Sorts a copy, since `sort` reorders in place and the list belongs to the caller. However many
  // days fail, a single message appears.
  const missing = [...days]
    .sort()
    .find((day) => findMissingTimeWindowEnd(day, timeWindow, timeWindow.timeZone));
  if (missing) toast.error(dstGapMessage(missing));
  return !missing;
}
