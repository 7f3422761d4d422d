/*
 * Builds the German wording for tasks, goals, appointments and history lines. The functions hold
 * no state: what depends on the situation, such as the current day, the plan's zone or whether a
 * task is an appointment, is passed in. Dates are worded by the helpers from `./formats`, and
 * distances rest on `daysBetween`. `historyEntryText` is the reading side of the events that the
 * patches append to a task's history.
 */
import { pluralize } from '@veltrana/utils/pluralize';

import { type Day, daysBetween } from './days';
import { formatDayFull, formatDayShort, formatDayWithComma } from './formats';
import type { Aufgabe, AufgabeHistoryEntry, AufgabeKind, Lernziel } from './records';

/**
 * The `Record` over `AufgabeKind` makes the compiler ask for a label whenever a kind is added.
 */
export const CONTENT_KIND_LABELS: Record<AufgabeKind, { label: string }> = {
  abschnitt: { label: 'Abschnitt' },
  article: { label: 'Artikel' },
  case: { label: 'Fall' },
  eigen: { label: 'Aufgabe' },
  methodSchool: { label: 'Methodenschule' },
  recentRuling: { label: 'Recht Aktuell' },
  set: { label: 'Karteikarten-Set' },
  test: { label: 'Testfragen' },
};

/** The content in the middle of a sentence; null for tasks that have none. */
export function contentKindAccusative(kind: AufgabeKind): string | null {
  // The table is declared further down, which works because it is read when the function is
  // called, after the module has loaded.
  return ACCUSATIVES[kind];
}

const ACCUSATIVES: Record<AufgabeKind, string | null> = {
  abschnitt: null,
  article: 'den Artikel',
  case: 'den Fall',
  eigen: null,
  methodSchool: 'den Inhalt der Methodenschule',
  recentRuling: 'das Urteil',
  set: 'das Karteikarten-Set',
  test: 'die Testfragen',
};

export const DONE_LABEL = 'Erledigt';
export const SKIP_LABEL = 'Überspringen …';
export const RESELECT_LABEL = 'Wieder aufnehmen';

/**
 * Names what a click will do, not the present state: a done task offers to take the tick back.
 */
export function toggleDoneLabel(isDone: boolean, title: string): string {
  return `${isDone ? 'Abhaken zurücknehmen' : 'Abhaken'}: ${title}`;
}

export function dayPickerLabel(isAppointment: boolean): string {
  return isAppointment ? 'Termin setzen' : 'Tag wählen';
}

export function removeLabel(isContent: boolean): string {
  return isContent ? 'Aus Lernziel entfernen …' : 'Löschen';
}

/** For free days, with the day after them on which learning begins again. */
export function planResumesMessage(day: Day): string {
  return `Dein Plan geht am ${formatDayShort(day)} weiter.`;
}

/**
 * A resumed name takes precedence, and `name` is then not used.
 */
export function lernpaketAddedMessage(name: string, resumedName: string | null): string {
  return resumedName === null ? `„${name}“ hinzugefügt` : `„${resumedName}“ ist wieder im Plan.`;
}

/** The facts below a skipped task: where it belongs, or what it is, and when it was to be done. */
export function removedTaskDescription(
  { day, kind }: Pick<Aufgabe, 'day' | 'kind'>,
  label: string | null = null,
): [string, string] {
  // `??` falls back to the kind for a null label alone, so a label that is given is shown as it
  // stands.
  return [
    label ?? CONTENT_KIND_LABELS[kind].label,
    day ? `war geplant für ${formatDayWithComma(day)}` : 'war ungeplant',
  ];
}

/** The zone of an appointment that was made elsewhere. */
export function foreignTimeZone(
  { timeWindow }: Pick<Aufgabe, 'timeWindow'>,
  planZone: string,
): string | null {
  // Null stands both for "no window" and for "the plan's own zone". Zones are compared as names,
  // so two names for the same clock time count as different.
  return timeWindow && timeWindow.timeZone !== planZone ? timeWindow.timeZone : null;
}

/** 09:00–10:00 Uhr, with the zone where it is not the plan's. */
export function formatTimeWindow(task: Pick<Aufgabe, 'timeWindow'>, planZone: string): string | null {
  if (!task.timeWindow) return null;
  const { from, to } = task.timeWindow;
  // Null here can mean only the plan's own zone, since the missing window was handled above.
  const zone = foreignTimeZone(task, planZone);
  return `${from}–${to} Uhr${zone ? ` (${zone})` : ''}`;
}

/** Among exams everybody knows that they are exams. */
export function goalShortName({ name }: Pick<Lernziel, 'name'>): string {
  // Removes the word at the very start, with its space: "Klausur Zivilrecht" becomes "Zivilrecht",
  // but "Probeklausur Zivilrecht" stays whole.
  return name.replace(/^Klausur /, '');
}

export function targetDateDistance(today: Day, { targetDate }: Pick<Lernziel, 'targetDate'>): string {
  const days = daysBetween(today, targetDate);
  // Past dates give a negative count, so the sign is turned: -3 reads "vor 3 Tagen", -1 "vor 1
  // Tag".
  if (days < 0) return `vor ${pluralize(-days, 'Tag', 'Tagen')}`;
  if (days === 0) return 'heute';
  // One day has its own word, so the plural "Tage" fits each number that is left.
  return days === 1 ? 'morgen' : `noch ${days} Tage`;
}

export function targetDateMessage({ targetDate }: Pick<Lernziel, 'targetDate'>): string {
  return `Nach dem Zieldatum am ${formatDayShort(targetDate)} bleiben nur Termine im Plan.`;
}

export function dstGapMessage(day: Day): string {
  return `Diese Uhrzeit gibt es am ${formatDayFull(day)} wegen der Zeitumstellung nicht.`;
}

export function historyEntryText(entry: AufgabeHistoryEntry, isAppointment = false): string {
  // Taking `kind` and `payload` out together as constants lets the compiler narrow the payload in
  // each case below.
  const { kind, payload } = entry;
  switch (kind) {
    case 'abgehakt':
      // True comes from `markLessonDone`, false from an ordinary tick in `setTaskDone`.
      return payload.bereitsErledigt ? 'Als bereits erledigt markiert' : 'Abgehakt';
    case 'zurueckgenommen':
      return 'Abhaken zurückgenommen';
    case 'abgewaehlt':
      return 'Übersprungen';
    case 'wiederAufgenommen':
      return 'Wieder aufgenommen';
    case 'angeheftet':
      return `Angeheftet auf ${formatDayShort(payload.day)}`;
    case 'anheftungGeloest':
      return 'Anheftung gelöst';
    case 'angelegt':
      return `Kopie des Termins vom ${formatDayShort(payload.kopieVon)}`;
    case 'dauerGeaendert':
      return `Dauer geändert: ${payload.from} min → ${payload.to} min`;
    case 'gestartet':
      return 'Begonnen';
    case 'inLernzielVerschoben':
      return `In Lernziel verschoben: ${payload.lernzielName}`;
    case 'terminEntfernt':
      // `isAppointment` affects the wording here and for "verschoben"; the other entries read the
      // same for both.
      return isAppointment ? 'Termin entfernt' : 'Tag entfernt';
    case 'terminKopiert':
      return `Termin kopiert auf ${payload.days.map(formatDayShort).join(', ')}`;
    case 'uhrzeitGeaendert':
      return `Uhrzeit geändert: ${payload.from}–${payload.to} Uhr`;
    case 'verschoben':
      // Without a former day nothing was moved, so the text says that a day or appointment was
      // set.
      if (payload.from) return `Verschoben: ${formatDayShort(payload.from)} → ${formatDayShort(payload.to)}`;
      return `${isAppointment ? 'Termin' : 'Tag'} gesetzt: ${formatDayShort(payload.to)}`;
    case 'vorgearbeitet':
      // "heute" is the day of the entry itself, to which `workAhead` moved the task.
      return `Vorgearbeitet: ${formatDayShort(payload.from)} → heute`;
    default:
      // Fails to compile when a kind of event is added without a case above.
      kind satisfies never;
      return ''; // of a newer backend, without words here
  }
}
