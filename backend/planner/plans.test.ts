/*
 * Builds an in-memory database as it was after the first three table steps, stores one goal in it,
 * runs the full list of steps and checks the fields of the goal that `readPlan` returns.
 */
import { goalOf } from '@veltrana/shared/planner/samplePlan.testing';
import { expect, test } from 'vitest';

import { insert, openDatabase, updateTables } from '../database';
import { planTables, readPlan } from './plans';

/** As the first databases hold it: never changed, however goals do. */
const EARLIER_GOAL = {
  id: 'zivilrecht',
  name: 'Klausur Zivilrecht',
  color: 'blau',
  startFrom: '2026-01-05',
  targetDate: '2026-03-09',
  bufferDays: 7,
  status: 'aktiv',
  completedOn: null,
};

test('`planTables` gives goals of earlier databases all that a goal has today', () => {
  const db = openDatabase(':memory:');
  // `plannerRecord.userId` refers to this table, so it and the user have to be there before the
  // goal.
  db.exec(`create table user (id text primary key); insert into user values ('lena')`);
  updateTables(db, 'planner', planTables.slice(0, 3));
  const { id } = EARLIER_GOAL;
  insert(db, 'into plannerRecord', {
    id,
    userId: 'lena',
    list: 'lernziele',
    record: JSON.stringify(EARLIER_GOAL),
  });

  updateTables(db, 'planner', planTables);
  const [goal] = readPlan(db, 'lena').lernziele;
  // Sorted names alone are compared: neither the order of the fields nor their values matter.
  expect(Object.keys(goal!).toSorted()).toEqual(Object.keys(goalOf()).toSorted());
});
