/*
 * Maps library entries and flashcard sets to one common item that can be picked as a task. The
 * functions for library lists drop entries without an id, fill in missing facts and return a new
 * sorted array. Durations are capped at the longest task, and missing ones get a default. An item
 * picked on its own then becomes a draft item, which leaves the display and grouping fields
 * behind.
 */
import type { ListedArticle, ListedCase, ListedRuling } from '@veltrana/shared/library/records';
import { LONGEST_TASK_MINUTES, SHORTEST_TASK_MINUTES } from '@veltrana/shared/planner/drafts';
import type { ContentItem, PlannerContentKind } from '@veltrana/shared/planner/records';
import { byTitle } from '@veltrana/utils/germanOrder';
import { pluralize } from '@veltrana/utils/pluralize';

/** A content that can become a task. */
export type ContentPickerItem = {
  id: string;
  kind: ContentPickerKind;
  title: string;
  detail: string; // may be empty
  minutes: number;
  estimated: boolean;
  /** Where it stands: a legal area, a year or an area of the Methodenschule. Empty without one, as its topic. */
  legalAreaId: string;
  legalArea: string;
  groupRank: number | null; // null comes last
  topicId: string;
  topic: string;
};
export type ContentPickerKind = Exclude<PlannerContentKind, 'test'>;
export type LibraryPickerKind = Exclude<ContentPickerKind, 'set'>;

export const DEFAULT_CASE_MINUTES = 45;
export const DEFAULT_READING_MINUTES = 15;
const MINUTES_PER_FLASHCARD = 1;

const NO_TOPIC = { topicId: '', topic: '' };
const NO_GROUP = { legalAreaId: '', legalArea: '', groupRank: null };

/** In the order of their titles; a case comes before an article of the same title. */
export function caseAndArticleItems(cases: readonly ListedCase[], articles: readonly ListedArticle[]) {
  // Cases stand first in the array and the sort is stable, so titles that compare as equal keep a
  // case before its article.
  return [
    ...cases.flatMap((content) => (content.id ? caseItem(content, content.id) : [])),
    ...articles.flatMap((content) => (content.id ? articleItem(content, content.id) : [])),
  ].sort(byTitle);
}

function caseItem(content: ListedCase, id: string): ContentPickerItem {
  // null and undefined become one value, so estimated is true exactly when no duration was given.
  const minutes = content.durationToCompleteInMinutes ?? null;
  return {
    ...legalContentItem(content, id),
    kind: 'case',
    minutes: Math.min(minutes ?? DEFAULT_CASE_MINUTES, LONGEST_TASK_MINUTES),
    estimated: minutes === null,
  };
}

function articleItem(content: ListedArticle, id: string): ContentPickerItem {
  return {
    ...legalContentItem(content, id),
    kind: 'article',
    minutes: DEFAULT_READING_MINUTES,
    estimated: true,
  };
}

function legalContentItem({ legalArea, title, topic }: ListedArticle | ListedCase, id: string) {
  // Id and name come from the same entry, the first that has a name. Without one, detail gets a
  // text to display while topic stays empty, so a missing topic can be told from a real one.
  const named = topic?.find((entry) => entry?.topicName);
  return {
    id,
    title: title || 'Ohne Titel',
    detail: named?.topicName ?? 'Ohne Thema',
    legalAreaId: legalArea?.id ?? '',
    legalArea: legalArea?.legalAreaName || 'Ohne Rechtsgebiet',
    groupRank: null,
    topicId: named?.id ?? '',
    topic: named?.topicName ?? '',
  };
}

/** The newest come first, and those without a date last. */
export function recentRulingItems(rulings: readonly ListedRuling[]): ContentPickerItem[] {
  // An undated ruling gets -Infinity as its time and so falls behind the dated ones in descending
  // order. The time serves the sort alone and is dropped at the end.
  return rulings
    .flatMap((ruling) => (ruling.id ? { ruling, id: ruling.id, date: validDate(ruling.date) } : []))
    .map(({ ruling, id, date }) => ({
      time: date?.getTime() ?? -Infinity,
      item: {
        ...rulingItem(ruling, id),
        ...(date ? yearGroup(date) : NO_GROUP),
        kind: 'recentRuling' as const,
        detail: date ? numericDate.format(date) : '',
      },
    }))
    .sort((a, b) => descending(a.time, b.time) || byTitle(a.item, b.item))
    .map(({ item }) => item);
}

/** In the order of their areas, and in the CMS's own inside each. */
export function methodSchoolItems(rulings: readonly ListedRuling[]): ContentPickerItem[] {
  return rulings
    .flatMap((ruling) => (ruling.id ? { ruling, id: ruling.id, area: ruling.methodSchoolArea?.[0] } : []))
    .map(({ ruling, id, area }) => {
      const name = area?.name?.trim() ?? '';
      // An area needs both an id and a name that isn't blank, or the ruling joins no group. An
      // area without a sorting ranks level with rulings that have no area.
      const group =
        area?.id && name
          ? { legalAreaId: area.id, legalArea: name, groupRank: area.sorting ?? null }
          : NO_GROUP;
      return {
        areaRank: group.groupRank ?? Infinity,
        rank: ruling.sorting ?? Infinity,
        item: { ...rulingItem(ruling, id), ...group, kind: 'methodSchool' as const, detail: group.legalArea },
      };
    })
    .sort((a, b) => ascending(a.areaRank, b.areaRank) || ascending(a.rank, b.rank) || byTitle(a.item, b.item))
    .map(({ item }) => item);
}

function rulingItem({ estimatedReadingTime, title }: ListedRuling, id: string) {
  return {
    id,
    title: title?.trim() || 'Ohne Titel',
    minutes: readingMinutes(estimatedReadingTime),
    estimated: true,
    ...NO_TOPIC,
  };
}

function yearGroup(date: Date) {
  const year = date.getFullYear();
  // The year is negated so that ascending ranks put the newest first: -2025 comes before -2023.
  // getFullYear and numericDate both use the local time zone, so group and detail agree on the
  // year.
  return { legalAreaId: String(year), legalArea: String(year), groupRank: -year };
}

type OwnSet = { id: string; name: string; directCardsCount: number };

export function flashcardSetItems(sets: readonly OwnSet[]): ContentPickerItem[] {
  return sets
    .map(({ directCardsCount, id, name }) => ({
      ...NO_GROUP,
      ...NO_TOPIC,
      id,
      kind: 'set' as const,
      title: name,
      detail: pluralize(directCardsCount, 'Karte', 'Karten'),
      minutes: toTaskMinutes(directCardsCount * MINUTES_PER_FLASHCARD),
      estimated: true,
    }))
    .sort(byTitle);
}

export function readingMinutes(estimate: number | null | undefined): number {
  // Tested before rounding: 0.4 counts as known, rounds to 0 and is then raised to the shortest
  // task, while 0 itself gets the default.
  const isKnown = typeof estimate === 'number' && Number.isFinite(estimate) && estimate > 0;
  return isKnown ? toTaskMinutes(Math.round(estimate)) : DEFAULT_READING_MINUTES;
}

export function toLernpaketDraftItem({
  estimated,
  id,
  kind,
  minutes,
  title,
}: ContentPickerItem): ContentItem {
  // lesson is null because an item picked by itself belongs to no lesson of a learning path.
  return { contentId: id, estimated, kind, lesson: null, minutes, title };
}

/** The first of each content, and all that is none. */
export function dedupeByContentId<Item extends Pick<ContentItem, 'contentId'>>(
  items: readonly Item[],
): Item[] {
  const seen = new Set<string>();
  // add returns the set, which is truthy, so a first occurrence is kept and remembered in one
  // step. An empty contentId skips the check, so several such items stay.
  return items.filter(({ contentId }) => !contentId || (!seen.has(contentId) && seen.add(contentId)));
}

function toTaskMinutes(minutes: number) {
  return Math.min(Math.max(minutes, SHORTEST_TASK_MINUTES), LONGEST_TASK_MINUTES);
}

const numericDate = new Intl.DateTimeFormat('de-DE', { day: '2-digit', month: '2-digit', year: 'numeric' });

function validDate(text: string | null | undefined) {
  // NaN matters here: new Date(null) would be the start of 1970, a valid date, while new Date(NaN)
  // is invalid and ends as null.
  const date = new Date(text ?? NaN);
  return Number.isNaN(date.getTime()) ? null : date;
}

/** A difference would be no number between two infinities. */
function ascending(a: number, b: number) {
  // Two entries at Infinity give 0, so the || in the callers goes on to the next criterion.
  return a === b ? 0 : a < b ? -1 : 1;
}

function descending(a: number, b: number) {
  return ascending(b, a);
}
