import { CONTENT_KINDS } from '../library/contentPieces';
import type { ClockTime, Day } from './days';

/** All that the planner knows of a user. It is replaced as a whole and never changed in place. */
export type LernplanerData = {
  lernziele: Lernziel[];
  lernpakete: Lernpaket[];
  aufgaben: Aufgabe[];
  einstellungen: LernplanerEinstellungen;
};

/** A goal: what somebody learns for until a day. */
export type Lernziel = {
  id: string;
  name: string;
  color: string; // a key of `GOAL_COLORS`
  startFrom: Day;
  targetDate: Day;
  bufferDays: number; // right before the target date
  status: 'aktiv' | 'abgeschlossen' | 'archiviert';
  completedOn: Day | null;
};

/** A package: tasks of a goal that came, and can go, together. */
export type Lernpaket = {
  id: string;
  lernzielId: string;
  name: string;
  art: LernpaketArt;
  order: number;
  deselected: boolean; // skipped, with all its tasks
  note: string;
  lernpfad: LernpfadRef | null;
  material: Material | null;
};
export type LernpaketArt = Exclude<LernpaketDraft['art'], 'einzelaufgabe'>;
export type LernpfadRef = { learningPathId: string; title: string };

/** A package that is being put together, or a single event. */
export type LernpaketDraft =
  | { art: 'lernpfad'; name: string; lernpfad: LernpfadRef; items: ContentItem[] }
  | { art: 'inhalte'; name: string; items: ContentItem[] }
  | { art: 'material'; name: string; note: string; material: Material }
  | { art: 'aufgaben'; name: string; items: OwnTaskItem[] }
  | Einzelaufgabe;

export type ContentItem = {
  contentId: string;
  kind: PlannerContentKind;
  title: string;
  minutes: number;
  estimated: boolean;
  lesson: Lesson | null;
};
type Clock = Omit<TimeWindow, 'timeZone'>;
export type OwnTaskItem = { title: string; minutes: number; day: Day | null; fixed: Clock | null };
type Einzelaufgabe = {
  art: 'einzelaufgabe';
  title: string;
  minutes: number;
  day: Day | null;
  fixed: (Clock & { day: Day }) | null;
};

/** Material of one's own, and how it is split into tasks. */
export type Material = {
  amount: number;
  unit: PlannerUnit;
  perTask: number | null;
  minutesPerTask: number | null;
};
export type PlannerUnit = (typeof PLANNER_UNITS)[number];
export const PLANNER_UNITS = ['seiten', 'kapitel', 'karten', 'folien', 'videos', 'stunden'] as const;

/** A task. Without a goal it is a to-do, with a time window an appointment. */
export type Aufgabe = {
  id: string;
  lernzielId: string | null;
  lernpaketId: string | null;
  kind: AufgabeKind;
  contentId: string | null;
  title: string;
  minutes: number;
  estimated: boolean;
  day: Day | null; // null: not planned yet
  pinned: boolean;
  timeWindow: TimeWindow | null;
  status: 'offen' | 'erledigt';
  doneOn: Day | null;
  alreadyDone: boolean; // before it was planned, so it counts on no day
  startedOn: Day | null;
  deselected: boolean; // skipped
  order: number; // within the package; among to-dos the highest comes first
  note: string;
  lesson: Lesson | null;
  section: UnitRange | null;
  unitIndex: number | null; // a section of one unit, where `section` is missing
  history: AufgabeHistoryEntry[]; // oldest first
};
export type AufgabeKind = 'abschnitt' | 'eigen' | PlannerContentKind;
export type Lesson = { index: number; title: string }; // the first lesson of a learning path has index 0
export type UnitRange = { from: number; to: number };

/** The clock times hold in the window's own zone, wherever the plan moves later. */
export type TimeWindow = { from: ClockTime; to: ClockTime; timeZone: string };

/** Tasks of these kinds open content of the platform. Whatever the library holds can be planned. */
export const PLANNER_CONTENT_KINDS = [...CONTENT_KINDS, 'set', 'test'] as const;
export type PlannerContentKind = (typeof PLANNER_CONTENT_KINDS)[number];

export type AufgabeHistoryEntry = AufgabeEvent & { on: Day };
export type AufgabeEvent = {
  [Kind in keyof HistoryPayloads]: { kind: Kind; payload: HistoryPayloads[Kind] };
}[keyof HistoryPayloads];

type HistoryPayloads = {
  abgehakt: { bereitsErledigt: boolean };
  zurueckgenommen: Nothing;
  abgewaehlt: Nothing;
  wiederAufgenommen: Nothing;
  angeheftet: { day: Day };
  anheftungGeloest: Nothing;
  angelegt: { kopieVon: Day };
  dauerGeaendert: { from: number; to: number };
  gestartet: Nothing;
  inLernzielVerschoben: { lernzielName: string };
  terminEntfernt: Nothing;
  terminKopiert: { days: Day[] };
  uhrzeitGeaendert: { from: ClockTime; to: ClockTime };
  verschoben: { from: Day | null; to: Day };
  vorgearbeitet: { from: Day };
};
type Nothing = Record<string, never>;

export type LernplanerEinstellungen = {
  configured: boolean; // the study times were saved once
  timeZone: string;
  learnDays: number[]; // 1 is Monday, 7 is Sunday
  minutesPerWeekday: Record<string, number>;
  dayOverrides: Record<Day, number>; // single days with a study time of their own
  freeRanges: FreeRange[];
};

/** A study-free period, both days included. */
export type FreeRange = { id: string; from: Day; to: Day; reason: string };
