import { randomUUID } from 'node:crypto';

import { addFreeRange, PLAN_PATCHES } from '@veltrana/shared/planner/planPatches';
import type { LernplanerData, Lernpaket } from '@veltrana/shared/planner/records';
import { type PlannerPatch, TASK_PATCHES } from '@veltrana/shared/planner/taskPatches';

import type { Area } from '../area';
import type { Database } from '../database';
import { router, userProcedure } from '../trpc';
import { refuseLostContents } from './contents';
import { found } from './found';
import { addGoal } from './goals';
import * as inputs from './inputs';
import { addDraft, findSkippedTwin, resumePackage } from './packages';
import { changePlan, planTables, readPlan } from './plans';
import { fillPlan } from './sample';
import { copyTaskToDays, moveTaskToGoal, setTaskMinutes, toDoFrom } from './tasks';

/** The study planner. What a write does is a function of the plan and its input; here each meets its procedure. */
export const lernplaner = {
  tables: planTables,
  fillStudent: (userId, { db }) => fillPlan(db, userId),
  procedures: router({
    getAll: userProcedure.query(({ ctx: { db, user } }) => readPlan(db, user.id)),

    updateSettings: userProcedure.input(inputs.updateSettings).mutation(write(PLAN_PATCHES.updateSettings)),
    setDayOverride: userProcedure.input(inputs.setDayOverride).mutation(write(PLAN_PATCHES.setDayOverride)),
    addFreeRange: userProcedure.input(inputs.addFreeRange).mutation(({ ctx: { db, user }, input }) => {
      const id = randomUUID();
      changePlan(db, user.id, (plan) => addFreeRange(plan, { id, ...input }));
      return { id };
    }),
    removeFreeRange: userProcedure.input(inputs.removeFreeRange).mutation(
      write((plan, input) => {
        found(plan.einstellungen.freeRanges, input.id);
        return PLAN_PATCHES.removeFreeRange(plan, input);
      }),
    ),

    createLernziel: userProcedure.input(inputs.createLernziel).mutation(({ ctx: { db, user }, input }) => {
      for (const draft of input.drafts) refuseLostContents(db, user.id, draft);
      const lernzielId = randomUUID();
      changePlan(db, user.id, (plan) =>
        input.drafts.reduce(
          (filled, draft) => addDraft(filled, lernzielId, draft, randomUUID()),
          addGoal(plan, lernzielId, input.goal),
        ),
      );
      return { lernzielId };
    }),
    updateGoal: userProcedure.input(inputs.updateGoal).mutation(write(PLAN_PATCHES.updateGoal)),
    completeGoal: userProcedure.input(inputs.byGoal).mutation(write(PLAN_PATCHES.completeGoal)),
    archiveGoal: userProcedure.input(inputs.byGoal).mutation(write(PLAN_PATCHES.archiveGoal)),
    restoreGoal: userProcedure.input(inputs.byGoal).mutation(write(PLAN_PATCHES.restoreGoal)),
    deleteGoal: userProcedure.input(inputs.byGoal).mutation(write(PLAN_PATCHES.deleteGoal)),

    /** A skipped package that holds the same comes back instead of a second one. */
    addLernpaket: userProcedure.input(inputs.addLernpaket).mutation(({ ctx: { db, user }, input }) => {
      const { draft, lernzielId } = input;
      refuseLostContents(db, user.id, draft);
      const newId = randomUUID();
      let twin: Lernpaket | undefined;
      changePlan(db, user.id, (plan) => {
        found(plan.lernziele, lernzielId);
        twin = findSkippedTwin(plan, lernzielId, draft);
        return twin ? resumePackage(plan, twin, draft) : addDraft(plan, lernzielId, draft, newId);
      });
      const hasPackage = draft.art !== 'einzelaufgabe';
      return { lernpaketId: twin?.id ?? (hasPackage ? newId : null), resumed: twin !== undefined };
    }),
    deselectPackage: userProcedure.input(inputs.byPackage).mutation(write(PLAN_PATCHES.deselectPackage)),
    reselectPackage: userProcedure.input(inputs.byPackage).mutation(write(PLAN_PATCHES.reselectPackage)),
    deleteLernpaket: userProcedure.input(inputs.byPackage).mutation(write(PLAN_PATCHES.deleteLernpaket)),
    markLessonDone: userProcedure.input(inputs.markLessonDone).mutation(write(PLAN_PATCHES.markLessonDone)),

    // By the request's id, a page that never heard the answer finds the to-do in its plan.
    addTask: userProcedure.input(inputs.addTask).mutation(({ ctx: { db, requestId, user }, input }) => {
      changePlan(db, user.id, (plan) => ({
        ...plan,
        aufgaben: [...plan.aufgaben, { ...toDoFrom(plan, input), id: requestId }],
      }));
      return { aufgabeId: requestId };
    }),
    setTaskDone: userProcedure.input(inputs.setTaskDone).mutation(write(TASK_PATCHES.setTaskDone)),
    setTaskDay: userProcedure.input(inputs.setTaskDay).mutation(write(TASK_PATCHES.setTaskDay)),
    shiftTaskDays: userProcedure.input(inputs.shiftTaskDays).mutation(write(TASK_PATCHES.shiftTaskDays)),
    clearTaskDay: userProcedure.input(inputs.byTask).mutation(write(TASK_PATCHES.clearTaskDay)),
    pinTask: userProcedure.input(inputs.byTask).mutation(write(TASK_PATCHES.pinTask)),
    unpinTask: userProcedure.input(inputs.byTask).mutation(write(TASK_PATCHES.unpinTask)),
    workAhead: userProcedure.input(inputs.byTask).mutation(write(TASK_PATCHES.workAhead)),
    setTaskTimeWindow: userProcedure
      .input(inputs.setTaskTimeWindow)
      .mutation(write(TASK_PATCHES.setTaskTimeWindow)),
    moveTaskOrder: userProcedure.input(inputs.moveTaskOrder).mutation(write(TASK_PATCHES.moveTaskOrder)),
    startTask: userProcedure.input(inputs.byTask).mutation(write(PLAN_PATCHES.startTask)),
    setTaskMinutes: userProcedure.input(inputs.setTaskMinutes).mutation(write(setTaskMinutes)),
    adjustSiblingMinutes: userProcedure.input(inputs.adjustSiblingMinutes).mutation(write(setTaskMinutes)),
    setTaskNote: userProcedure.input(inputs.setTaskNote).mutation(write(PLAN_PATCHES.setTaskNote)),
    copyTaskToDays: userProcedure.input(inputs.copyTaskToDays).mutation(write(copyTaskToDays)),
    moveTaskToGoal: userProcedure.input(inputs.moveTaskToGoal).mutation(write(moveTaskToGoal)),
    deselectTask: userProcedure.input(inputs.byTask).mutation(write(PLAN_PATCHES.deselectTask)),
    reselectTask: userProcedure.input(inputs.byTask).mutation(write(PLAN_PATCHES.reselectTask)),
    deleteTask: userProcedure.input(inputs.byTask).mutation(write(PLAN_PATCHES.deleteTask)),
  }),
} satisfies Area;

type Named = { lernpaketId?: string; lernzielId?: string; taskId?: string };
type Call<Input> = { ctx: { db: Database; user: { id: string } }; input: Input };

/** Stores what a patch makes of the user's plan, once everything that the input names is in it. */
function write<Input extends object>(patch: PlannerPatch<Input>) {
  return ({ ctx: { db, user }, input }: Call<Input>) => {
    changePlan(db, user.id, (plan, today) => {
      refuseUnknown(plan, input);
      return patch(plan, input, today);
    });
  };
}

function refuseUnknown(plan: LernplanerData, { lernpaketId, lernzielId, taskId }: Named) {
  if (lernzielId !== undefined) found(plan.lernziele, lernzielId);
  if (lernpaketId !== undefined) found(plan.lernpakete, lernpaketId);
  if (taskId !== undefined) found(plan.aufgaben, taskId);
}
