/*
 * Words a draft for display, either as a few facts that depend on its kind or as a total over
 * several drafts. The facts are separate strings, and an empty list means that there is nothing to
 * add.
 */
import { draftSummary } from '@veltrana/shared/planner/drafts';
import { approxPrefix, formatDayShort, formatDuration } from '@veltrana/shared/planner/formats';
import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { pluralize } from '@veltrana/utils/pluralize';

import { contentKindsSummary } from './picker/contentSelection';

/** What is worth knowing of a draft besides its kind and its size. */
export function draftFacts(draft: LernpaketDraft): string[] {
  switch (draft.art) {
    case 'einzelaufgabe': {
      const { day, fixed } = draft;
      // An appointment comes before a mere day, because it has its own day and the times as well.
      if (fixed) return [`${formatDayShort(fixed.day)}, ${fixed.from}–${fixed.to} Uhr`];
      return day ? [formatDayShort(day)] : [];
    }
    case 'aufgaben': {
      // A task with both a day and an appointment is left out here and counted below, so no task
      // appears in both numbers.
      const dated = draft.items.filter(({ day, fixed }) => day && !fixed).length;
      const fixed = draft.items.filter((item) => item.fixed).length;
      return [
        ...(dated > 0 ? [`${dated} mit Datum`] : []),
        ...(fixed > 0 ? [pluralize(fixed, 'fester Termin', 'feste Termine')] : []),
      ];
    }
    case 'inhalte':
      return [contentKindsSummary(draft.items)];
    case 'lernpfad': {
      // Several contents can belong to one lesson, so distinct indexes are counted: indexes 0, 0
      // and 1 make two lessons. Contents without a lesson share the entry `undefined` and add one
      // between them.
      const lessons = new Set(draft.items.map(({ lesson }) => lesson?.index));
      return [pluralize(lessons.size, 'Lektion', 'Lektionen')];
    }
    case 'material':
      return [];
  }
}

/** "21 Aufgaben · ≈ 28 h", for one draft or for all of a goal. */
export function draftsSummary(drafts: readonly LernpaketDraft[]): string {
  const summaries = drafts.map(draftSummary);
  const count = summaries.reduce((sum, summary) => sum + summary.count, 0);
  const minutes = summaries.reduce((sum, summary) => sum + summary.minutes, 0);
  // One estimated part makes the whole sum an estimate. Without drafts this is false, and both
  // sums stay at 0.
  const isEstimated = summaries.some(({ estimated }) => estimated);
  return `${pluralize(count, 'Aufgabe', 'Aufgaben')} · ${approxPrefix(isEstimated)}${formatDuration(minutes)}`;
}
