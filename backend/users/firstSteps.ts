/*
 * Keeps which first steps a user has completed and what they decided about the guidance. A
 * completed step is a row that is written once and then left alone; the decisions are a single
 * JSON value, replaced whole with each update. Both kinds of change publish the same event, and
 * readState joins the two tables into the state that the page gets.
 */
import type { FirstStepsTaskId } from '@veltrana/shared/guidance/firstSteps';
import {
  type FirstStepsChoices,
  type FirstStepsState,
  type FirstStepsUpdate,
  firstStepsUpdateSchema,
  reduceFirstStepsState,
} from '@veltrana/shared/guidance/firstStepsState';

import type { Backend } from '../area';
import { type Database, insert, readValue } from '../database';
import { userProcedure } from '../trpc';

/**
 * The primary key over user and task is what lets "or ignore" recognise a repeated step.
 */
export const firstStepsTables = [
  `create table firstStep (
    userId text not null references user (id) on delete cascade,
    taskId text not null,
    source text not null,
    completedAt text not null,
    primary key (userId, taskId)
  )`,
  `create table firstStepsChoices (
    userId text primary key references user (id) on delete cascade,
    choices text not null -- JSON
  )`,
];

/** For the procedure that does the thing. Only the first time counts, and open pages hear of it at once. */
export function completeFirstStep(
  { db, events }: Pick<Backend, 'db' | 'events'>,
  userId: string,
  taskId: FirstStepsTaskId,
) {
  // False when the row was there already, so a repetition publishes nothing.
  const isFirst = addFirstStep(db, userId, taskId, 'live');
  if (isFirst) events.publish(userId, 'onboarding-tasks-progress');
  return isFirst;
}

/**
 * Writes without telling open pages; completeFirstStep adds the event.
 */
export function addFirstStep(
  db: Database,
  userId: string,
  taskId: FirstStepsTaskId,
  source: FirstStepsState['taskStatuses'][number]['source'],
) {
  const completedAt = new Date().toISOString();
  // On a repetition the old row stays, with its first source and time.
  return insert(db, 'or ignore into firstStep', { userId, taskId, source, completedAt });
}

/** Keeps what somebody decided. */
export function decideFirstSteps(db: Database, userId: string, update: FirstStepsUpdate) {
  // The update is applied to the whole of the kept choices, since the row is replaced and anything
  // left out would be lost. Nothing is awaited between reading and writing, so no other request of
  // this process comes in between.
  const choices = reduceFirstStepsState(readChoices(db, userId), update);
  insert(db, 'or replace into firstStepsChoices', { userId, choices: JSON.stringify(choices) });
}

export const firstStepsProcedures = {
  getFirstStepsState: userProcedure.query(({ ctx: { db, user } }) => readState(db, user.id)),

  updateFirstStepsState: userProcedure
    .input(firstStepsUpdateSchema)
    .mutation(({ ctx: { db, events, user }, input }) => {
      decideFirstSteps(db, user.id, input);
      // What was closed in one window must not open in another.
      events.publish(user.id, 'onboarding-tasks-progress');
      // Read anew, because the answer also holds the completed steps, which the update does not
      // touch.
      return readState(db, user.id);
    }),
};

function readState(db: Database, userId: string): FirstStepsState {
  // Only completed steps have rows, so the status is not stored but added here, and an open task
  // is simply absent.
  const taskStatuses = db
    .prepare<[string], Pick<FirstStepsState['taskStatuses'][number], 'taskId' | 'source'>>(
      'select taskId, source from firstStep where userId = ? order by completedAt',
    )
    .all(userId)
    .map((step) => ({ ...step, status: 'completed' as const }));
  return { ...readChoices(db, userId), taskStatuses, access: { llmFeedback: true } };
}

function readChoices(db: Database, userId: string): FirstStepsChoices {
  // There is no row before the first decision; the empty choices below then serve both as the
  // answer and as the start for the first update. Kept JSON is not checked again, so it has the
  // shape it was written in.
  const kept = readValue<string>(db, 'select choices from firstStepsChoices where userId = ?', userId);
  return kept
    ? (JSON.parse(kept) as FirstStepsChoices)
    : { autoOpenedSections: [], closedSections: [], hasDismissedAutoPanel: false, skippedTaskIds: [] };
}
