/*
 * Builds plan records for tests, with defaults that fit together: the task names the package's id,
 * and both name the goal's. Each builder spreads `fields` last, so a test states just the values
 * it cares about. Overriding an id in one record does not adjust the others.
 */
import type { Aufgabe, LernplanerData, Lernpaket, Lernziel } from './records';

/** A Monday. */
export const TODAY = '2026-02-02';

/**
 * With seven buffer days before 9 March, the buffer covers 2 to 8 March, well after `TODAY`.
 */
export const goalOf = (fields: Partial<Lernziel> = {}): Lernziel => ({
  id: 'zivilrecht',
  name: 'Klausur Zivilrecht',
  color: 'blau',
  startFrom: '2026-01-05',
  targetDate: '2026-03-09',
  bufferDays: 7,
  status: 'aktiv',
  completedOn: null,
  ...fields,
});

export const packageOf = (fields: Partial<Lernpaket> = {}): Lernpaket => ({
  id: 'skript',
  lernzielId: 'zivilrecht',
  name: 'Skript',
  art: 'aufgaben',
  order: 0,
  deselected: false,
  note: '',
  lernpfad: null,
  material: null,
  ...fields,
});

/** An open task of the package above, planned for today. */
export const taskOf = (id: string, fields: Partial<Aufgabe> = {}): Aufgabe => ({
  id,
  lernzielId: 'zivilrecht',
  lernpaketId: 'skript',
  kind: 'eigen',
  contentId: null,
  title: id,
  minutes: 30,
  estimated: false,
  day: TODAY,
  pinned: false,
  timeWindow: null,
  status: 'offen',
  doneOn: null,
  alreadyDone: false,
  startedOn: null,
  deselected: false,
  order: 0,
  note: '',
  lesson: null,
  section: null,
  unitIndex: null,
  history: [],
  ...fields,
});

/**
 * The nulls come before `fields`, so a test can still set a goal.
 */
export const toDoOf = (id: string, fields: Partial<Aufgabe> = {}) =>
  taskOf(id, { lernzielId: null, lernpaketId: null, ...fields });

/**
 * `minutes` stays at 30 whatever the window spans, unless `fields` sets it.
 */
export const appointmentOf = (id: string, from: string, to: string, fields: Partial<Aufgabe> = {}) =>
  taskOf(id, { timeWindow: { from, to, timeZone: 'Europe/Berlin' }, ...fields });

/** Study time from Monday to Friday, two hours a day. */
export const planOf = (aufgaben: Aufgabe[], fields: Partial<LernplanerData> = {}): LernplanerData => ({
  lernziele: [goalOf()],
  lernpakete: [packageOf()],
  aufgaben,
  einstellungen: {
    configured: true,
    timeZone: 'Europe/Berlin',
    learnDays: [1, 2, 3, 4, 5],
    minutesPerWeekday: { 1: 120, 2: 120, 3: 120, 4: 120, 5: 120 },
    dayOverrides: {},
    freeRanges: [],
  },
  ...fields,
});
