/*
 * Holds the German texts for each kind of content in the picker and derives from them what it
 * shows: a tree of groups with counts, a filtered list, summaries and a suggested package name.
 * `KIND_TEXTS` is the shared source, for its wording as well as for the order of kinds. The
 * functions work on the items passed in and leave them unchanged.
 */
import { formatDurationShort, formatTasksMinutes } from '@veltrana/shared/planner/formats';
import { compareGerman } from '@veltrana/utils/germanOrder';
import { pluralize } from '@veltrana/utils/pluralize';

import type { ContentPickerItem, ContentPickerKind } from './pickerItems';

type KindTexts = {
  label: string;
  /** Above the list while no group is chosen. */
  allLabel: string;
  /** What the kind is sorted into; null where it is one list. */
  groupHeading: string | null;
  /**
   * Follows "aus 3". It also decides in `contentPackageName` whether kinds are sorted alike, so
   * rewording it for one kind alone changes the names of mixed packages.
   */
  groupsDative: string;
  one: string;
  many: string;
  packageWord: string;
};

const KIND_TEXTS: Readonly<Record<ContentPickerKind, KindTexts>> = {
  case: {
    label: 'Fälle',
    allLabel: 'Alle Fälle',
    groupHeading: 'Rechtsgebiet',
    groupsDative: 'Rechtsgebieten',
    one: 'Fall',
    many: 'Fälle',
    packageWord: 'Fälle',
  },
  article: {
    label: 'Artikel',
    allLabel: 'Alle Artikel',
    groupHeading: 'Rechtsgebiet',
    groupsDative: 'Rechtsgebieten',
    one: 'Artikel',
    many: 'Artikel',
    packageWord: 'Artikel',
  },
  recentRuling: {
    label: 'Recht Aktuell',
    allLabel: 'Alle Urteile',
    groupHeading: 'Jahr',
    groupsDative: 'Jahren',
    one: 'Urteil',
    many: 'Urteile',
    packageWord: 'Urteile',
  },
  methodSchool: {
    label: 'Methodenschule',
    allLabel: 'Alle Inhalte der Methodenschule',
    groupHeading: 'Bereich',
    groupsDative: 'Bereichen',
    one: 'Inhalt der Methodenschule',
    many: 'Inhalte der Methodenschule',
    packageWord: 'Methodenschule',
  },
  set: {
    label: 'Karteikarten-Sets',
    allLabel: 'Eigene Karteikarten-Sets',
    groupHeading: null,
    groupsDative: 'Rechtsgebieten',
    one: 'Karteikarten-Set',
    many: 'Karteikarten-Sets',
    packageWord: 'Karteikarten-Sets',
  },
};

/** In the order in which they are offered and counted. */
export const CONTENT_PICKER_KINDS = (Object.keys(KIND_TEXTS) as ContentPickerKind[]).map((value) => ({
  value,
  ...KIND_TEXTS[value],
}));

export const kindTexts = (kind: ContentPickerKind) => KIND_TEXTS[kind];

export type ContentGroup = {
  id: string;
  name: string;
  count: number;
  /**
   * Lower comes first; groups with null follow after all ranked ones.
   */
  rank: number | null;
  topics: ContentTopic[];
};
export type ContentTopic = { id: string; name: string; count: number };

/** What contents of one kind are sorted into. Those without a place are found in the list of all. */
export function buildContentGroupTree(items: readonly ContentPickerItem[]): ContentGroup[] {
  // `topicsById` is only for looking topics up while counting and is taken off before the groups
  // are returned.
  const groups = new Map<string, ContentGroup & { topicsById: Map<string, ContentTopic> }>();
  for (const { groupRank, legalArea, legalAreaId, topic, topicId } of items) {
    if (!legalAreaId) continue;
    let group = groups.get(legalAreaId);
    if (!group) {
      // Name and rank come from the first item of the area; later ones only add to the count.
      group = {
        id: legalAreaId,
        name: legalArea,
        count: 0,
        rank: groupRank,
        topics: [],
        topicsById: new Map(),
      };
      groups.set(legalAreaId, group);
    }
    group.count += 1;
    // Still counted for the group, so a group's count can exceed the sum of its topics.
    if (!topicId) continue;
    const known = group.topicsById.get(topicId);
    if (known) known.count += 1;
    else group.topicsById.set(topicId, { id: topicId, name: topic, count: 1 });
  }
  return [...groups.values()]
    .map(({ topicsById, ...group }) => ({ ...group, topics: [...topicsById.values()].sort(byName) }))
    .sort((a, b) => compareRanks(a.rank, b.rank) || byName(a, b));
}

function compareRanks(a: number | null, b: number | null) {
  // Equal ranks, two nulls included, are settled first, as Infinity minus Infinity is NaN. Rank 1
  // against null gives -Infinity, so the ranked group leads.
  return a === b ? 0 : (a ?? Infinity) - (b ?? Infinity);
}

function byName(a: { name: string }, b: { name: string }) {
  return compareGerman(a.name, b.name);
}

type ContentFilter = { legalAreaId?: string; topicId?: string; search: string };

export function filterContentItems(
  items: readonly ContentPickerItem[],
  { legalAreaId, search, topicId }: ContentFilter,
) {
  // A search of blanks only becomes empty and then filters nothing, just like a missing area or
  // topic.
  const wanted = search.trim().toLowerCase();
  return items.filter(
    (item) =>
      (!legalAreaId || item.legalAreaId === legalAreaId) &&
      (!topicId || item.topicId === topicId) &&
      (!wanted || item.title.toLowerCase().includes(wanted) || item.topic.toLowerCase().includes(wanted)),
  );
}

/** "3 Inhalte · ≈ 1 h 15" */
export function contentSelectionSummary(items: readonly { minutes: number; estimated: boolean }[]) {
  return `${pluralize(items.length, 'Inhalt', 'Inhalte')} · ${formatTasksMinutes(items, formatDurationShort)}`;
}

/** "3 Fälle · 1 Artikel · 2 Urteile" */
export function contentKindsSummary(items: readonly { kind: string }[]) {
  return CONTENT_PICKER_KINDS.flatMap(({ many, one, value }) => {
    const count = items.filter(({ kind }) => kind === value).length;
    // An empty array vanishes in `flatMap`, so kinds that weren't picked leave neither a "0" nor a
    // stray separator.
    return count > 0 ? pluralize(count, one, many) : [];
  }).join(' · ');
}

/** What the package is called: as closely as one name can tell what all its contents have in common. */
export function contentPackageName(items: readonly ContentPickerItem[]): string {
  const [first] = items;
  if (!first) return 'Veltrana-Inhalte';

  const { groupsDative, packageWord } = kindTexts(first.kind);
  const word = items.every(({ kind }) => kind === first.kind) ? packageWord : 'Inhalte';
  // Sets are named before any grouping is looked at: a single one by its title, or by the plain
  // word if the title is empty.
  if (items.every(({ kind }) => kind === 'set')) return (items.length === 1 && first.title) || word;
  if (first.topicId && items.every(({ topicId }) => topicId === first.topicId))
    return `${word} · ${first.topic}`;

  // Compares what the kinds are sorted into, not the kinds themselves. Cases and articles both
  // have areas of law and go on; cases and rulings would mix areas with years, so they end as
  // 'Inhalte'.
  const isSortedAlike = items.every(({ kind }) => kindTexts(kind).groupsDative === groupsDative);
  if (!isSortedAlike) return word;

  // Items without an area don't count as one: two cases from different areas and a set without any
  // give 'Inhalte aus 2 Rechtsgebieten'.
  const areas = new Set(items.map(({ legalAreaId }) => legalAreaId).filter(Boolean));
  if (areas.size > 1) return `${word} aus ${areas.size} ${groupsDative}`;
  // A single area is named only if every item lies in it. One item without an area is enough to
  // fall back to the bare word.
  const isOneArea = areas.size === 1 && items.every(({ legalAreaId }) => legalAreaId === first.legalAreaId);
  return isOneArea ? `${word} · ${first.legalArea}` : word;
}
