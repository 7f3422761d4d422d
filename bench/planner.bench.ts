/*
 * Times the planner's calculations on a made-up plan of 5,000 tasks in 60 packages, without a
 * browser. Each figure prepares its own plan or view first and hands only the calculation to
 * timeOf, and median repeats both 25 times. As every round starts from new objects, nothing
 * remembered for an earlier plan object can shorten it.
 */
import { daySummary, tasksByDay } from '@veltrana/shared/planner/dayPlan';
import { addDays } from '@veltrana/shared/planner/days';
import {
  deselectedGoalTasks,
  goalAppointments,
  goalLernpakete,
  goalTasks,
  goalWeeks,
  goalWeekStats,
  lernpaketStats,
  looseGoalTasks,
  progressOf,
  unplannedGoalTasks,
  upcomingGoalTasks,
} from '@veltrana/shared/planner/goals';
import type { LernplanerData } from '@veltrana/shared/planner/records';
import { goalOf, packageOf, planOf, taskOf, TODAY } from '@veltrana/shared/planner/samplePlan.testing';
import { TASK_PATCHES } from '@veltrana/shared/planner/taskPatches';
import { toLernplanerView } from '@veltrana/shared/planner/view';

import { medianOf, ms } from './times';

const TASKS = 5000;
const PACKAGES = 60;
const ROUNDS = 25;

/** The plan of somebody who has used it for years. */
export default function measurePlanner() {
  const goal = goalOf();
  const figures = {
    view: () => {
      const plan = longPlan();
      return timeOf(() => tasksByDay(toLernplanerView(plan, TODAY)));
    },
    tick: () => {
      const plan = longPlan();
      // Works everything out once before the clock starts, so the timed part is the step from a
      // plan already seen to one with a single task changed.
      tasksByDay(toLernplanerView(plan, TODAY));
      return timeOf(() => {
        // Task 205 lies five days after TODAY, as 205 less 200 is 5, and is still open, so ticking
        // it does change the plan.
        const ticked = TASK_PATCHES.setTaskDone(plan, { taskId: 'task-205', done: true }, TODAY);
        daySummary(toLernplanerView(ticked, TODAY), TODAY);
      });
    },
    goalPage: () => {
      // Made outside the timed function, because the cost of the view belongs to the first figure.
      const view = toLernplanerView(longPlan(), TODAY);
      return timeOf(() => {
        progressOf(view, goalTasks(view, goal.id));
        goalWeekStats(view, goal);
        goalWeeks(view, goal);
        goalAppointments(view, goal.id);
        upcomingGoalTasks(view, goal.id);
        unplannedGoalTasks(view, goal.id);
        looseGoalTasks(view, goal.id);
        deselectedGoalTasks(view, goal.id);
        for (const { id } of goalLernpakete(view, goal.id)) lernpaketStats(view, id);
      });
    },
  };
  // The measuring happens synchronously while this array is built; the promise is already
  // fulfilled when the caller gets it.
  return Promise.resolve([
    { name: 'View and tasks by day, for the first time', value: median(figures.view), goal: '20 ms' },
    { name: 'The same after a task was ticked', value: median(figures.tick) },
    { name: 'All figures of a goal page', value: median(figures.goalPage), goal: '10 ms' },
  ]);
}

function longPlan(): LernplanerData {
  const lernpakete = Array.from({ length: PACKAGES }, (_, index) =>
    packageOf({ id: `package-${index}`, order: index }),
  );
  const aufgaben = Array.from({ length: TASKS }, (_, index) => {
    // Spreads the tasks from 200 days before TODAY to 199 after: task 0 falls on day -200, task
    // 200 on TODAY, and task 400 starts over. Every tenth task is left without a day below, but
    // its status and history still follow from this one.
    const day = addDays(TODAY, (index % 400) - 200);
    return taskOf(`task-${index}`, {
      lernpaketId: `package-${index % PACKAGES}`,
      day: index % 10 === 0 ? null : day,
      order: index,
      status: day < TODAY ? 'erledigt' : 'offen',
      doneOn: day < TODAY ? day : null,
      timeWindow: index % 20 === 1 ? { from: '09:00', to: '10:00', timeZone: 'Europe/Berlin' } : null,
      history: [
        { kind: 'verschoben', on: day, payload: { from: null, to: day } },
        { kind: 'verschoben', on: day, payload: { from: day, to: addDays(day, 1) } },
        { kind: 'dauerGeaendert', on: day, payload: { from: 30, to: 45 } },
        { kind: 'abgehakt', on: day, payload: { bereitsErledigt: false } },
      ],
    });
  });
  return planOf(aufgaben, { lernpakete });
}

/**
 * Fits synchronous work only: with a function that returns a promise, the clock would stop before
 * the work is done.
 */
function timeOf(run: () => void) {
  const start = performance.now();
  run();
  return performance.now() - start;
}

/**
 * `measure` returns its own time and is not timed from here, which lets each round prepare its
 * data off the clock.
 */
function median(measure: () => number) {
  return ms(medianOf(Array.from({ length: ROUNDS }, measure)));
}
