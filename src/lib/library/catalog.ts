/*
 * Turns lists of records into one catalogue of the library and sums up its contents in words.
 * buildLibraryCatalog first gives the records the common shape of LibraryItem and puts them into a
 * map by id. The tree of main categories, legal areas and topics then looks its contents up in
 * that map, while ruling years and method areas are grouped from the items themselves. At the end
 * the places are walked in order for the flat list. Groups share item objects, so a change to one
 * would show in the others.
 */
import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import type { CaseProgressState, RulingProgressEntry } from '@veltrana/shared/cases/progress';
import type { RulingKind } from '@veltrana/shared/library/contentPieces';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import {
  buildMainCategoryTree,
  compareNumbersFirst,
  type GroupedLegalArea,
  isMainCategorySlug,
  type LegalAreaWithTopics,
  type MainCategorySlug,
  uniqueSlug,
} from '@veltrana/shared/library/mainCategory';
import type { CaisyAsset, ListedRuling, MainCategory } from '@veltrana/shared/library/records';
import { byTitle } from '@veltrana/utils/germanOrder';
import { pluralize } from '@veltrana/utils/pluralize';
import { HeartHandshake, Landmark, type LucideIcon, Shield } from 'lucide-react';

import { readDate } from './contentFacts';
import {
  articleStatusOf,
  type ArticleWithReadState,
  type CaseWithProgress,
  firstByKey,
  toLibraryStatus,
} from './contentProgress';
import { KIND_WORDS, KNOWLEDGE_LEVEL_LABELS, LIBRARY_KIND_ORDER, type LibraryStatus } from './kinds';

/** All that the library holds, and where. Every content is in `items` once, in the order of the places. */
export type LibraryCatalog = {
  areas: LibraryArea[];
  rulingYears: LibraryRulingYear[];
  methodAreas: LibraryMethodArea[];
  items: LibraryItem[];
  /**
   * For an id that is in two source lists this holds the later one, while items may hold the
   * earlier.
   */
  itemsById: ReadonlyMap<string, LibraryItem>;
};

/**
 * One shape for all kinds of content; fields that a kind doesn't have are null, empty or false.
 */
export type LibraryItem = {
  id: string;
  kind: ContentKind;
  title: string;
  sorting: number | null;
  /** An article is completed once it is read, and in progress once it was opened. */
  status: LibraryStatus;
  tags: string[];
  topicIds: string[];
  legalAreaId: string | null;
  mainCategorySlug: MainCategorySlug | null;
  /** How deep an article goes, in German. */
  level: string | null;
  seen: boolean;
  /** Of a ruling, as all that follows. */
  date: string | null;
  facts: CaisyRichTextNode | null;
  image: CaisyAsset | null;
  methodSchoolAreaId: string | null;
};

/** A main category. */
export type LibraryArea = ItemCounts & {
  slug: MainCategorySlug;
  name: string;
  icon: LucideIcon;
  /**
   * Null as long as there is no record for the category; the area exists all the same.
   */
  mainCategoryId: string | null;
  items: LibraryItem[];
  subAreas: LibrarySubArea[];
};

/** A legal area inside a main category. */
export type LibrarySubArea = ItemCounts & {
  id: string;
  slug: string;
  name: string;
  overviewArticle: LibraryItem | null;
  topics: LibraryTopic[];
  items: LibraryItem[];
};

type ItemCounts = { articleCount: number; caseCount: number };

export type LibraryTopic = {
  id: string;
  slug: string;
  name: string;
  emptyMessage: string | null;
  items: LibraryItem[];
};

export type LibraryRulingYear = { year: number; items: LibraryItem[] };
export type LibraryMethodArea = { id: string; slug: string; name: string; items: LibraryItem[] };

type CatalogSource = {
  articles: readonly ArticleWithReadState[];
  cases: readonly CaseWithProgress[];
  legalAreasWithTopics: readonly LegalAreaWithTopics[];
  mainCategories: readonly MainCategory[];
  methodSchoolCases: readonly ListedRuling[];
  recentRulingCases: readonly ListedRuling[];
  rulingProgress: readonly RulingProgressEntry[];
};

const MAIN_CATEGORY_ICONS: Readonly<Record<MainCategorySlug, LucideIcon>> = {
  zivilrecht: HeartHandshake,
  oeffentlichesrecht: Landmark,
  strafrecht: Shield,
};

export function buildLibraryCatalog(source: CatalogSource): LibraryCatalog {
  const progressOf = firstByKey(source.rulingProgress, ({ recentRulingCaseId }) => recentRulingCaseId);
  const toRulings = (rulings: readonly ListedRuling[], kind: RulingKind) =>
    rulings.flatMap((ruling) =>
      ruling.id ? rulingToLibraryItem(ruling, kind, progressOf.get(ruling.id)?.progressState) : [],
    );
  // The order of the keys counts: where two kinds share an id, the map below keeps the later kind,
  // so methodSchool wins over recentRuling.
  const itemsOf = {
    case: source.cases.map(caseToLibraryItem),
    article: source.articles.filter(({ id }) => id).map(articleToLibraryItem),
    recentRuling: toRulings(source.recentRulingCases, 'recentRuling'),
    methodSchool: toRulings(source.methodSchoolCases, 'methodSchool'),
  } satisfies Record<ContentKind, LibraryItem[]>;
  const itemsById = new Map(
    Object.values(itemsOf)
      .flat()
      .map((item) => [item.id, item]),
  );

  const areas = buildMainCategoryTree(source).map((entry): LibraryArea => {
    // buildSubArea gives undefined for a legal area without id or name, and flatMap drops the
    // empty array put in its place.
    const subAreas = entry.subAreas.flatMap(
      ({ grouped, slug }) => buildSubArea(grouped, slug, (id) => itemsById.get(id)) ?? [],
    );
    const items = onceEach(subAreas.flatMap((subArea) => subArea.items));
    return {
      slug: entry.slug,
      name: entry.name,
      icon: MAIN_CATEGORY_ICONS[entry.slug],
      mainCategoryId: entry.mainCategory?.id ?? null,
      items,
      ...countKinds(items),
      subAreas,
    };
  });
  // The keys are in the order in which the flat list goes through them: areas, then years, then
  // method areas.
  const places = {
    areas,
    rulingYears: groupByYear(itemsOf.recentRuling),
    methodAreas: groupByMethodArea(source.methodSchoolCases, itemsOf.methodSchool),
  };

  // The first place wins: a ruling that is both in a year and in a method area keeps its entry
  // from the year.
  const placed = onceEach(
    Object.values(places)
      .flat()
      .flatMap(({ items }) => items),
  );
  const placedIds = new Set(placed.map(({ id }) => id));
  // Undated rulings and articles without a topic, for example, end up here, so they are still in
  // the list.
  const others = [...itemsById.values()].filter(({ id }) => !placedIds.has(id)).sort(byTitle);
  return { ...places, items: [...placed, ...others], itemsById };
}

export function caseToLibraryItem(lawCase: CaseWithProgress): LibraryItem {
  const status = lawCase.progressStateFilterable.value;
  return contentToItem(lawCase, { kind: 'case', status, level: null, seen: false });
}

export function articleToLibraryItem(article: ArticleWithReadState): LibraryItem {
  const { knowledgeLevel, wasSeen } = article;
  return contentToItem(article, {
    kind: 'article',
    status: articleStatusOf(article),
    level: (knowledgeLevel && KNOWLEDGE_LEVEL_LABELS[knowledgeLevel]) ?? null,
    seen: wasSeen,
  });
}

type OwnFields = Pick<LibraryItem, 'kind' | 'level' | 'seen' | 'status'>;

// Written out here and below: items put together from parts take three times as long, and there are thousands.
function contentToItem(
  content: ArticleWithReadState | CaseWithProgress,
  { kind, level, seen, status }: OwnFields,
): LibraryItem {
  // Just the first main category counts, and a slug that isn't one of the known ones gives null
  // below.
  const slug = content.mainCategoryField?.[0]?.slug;
  // In flatMap an empty array adds nothing, so null entries, tags without a name and topics
  // without an id disappear.
  return {
    id: content.id ?? '',
    kind,
    title: content.title?.trim() ?? '',
    sorting: content.sorting ?? null,
    status,
    tags: content.tags?.flatMap((tag) => (tag?.tagName ? tag.tagName.trim() : [])) ?? [],
    topicIds: content.topic?.flatMap((topic) => topic?.id || []) ?? [],
    legalAreaId: content.legalArea?.id ?? null,
    mainCategorySlug: isMainCategorySlug(slug) ? slug : null,
    level,
    seen,
    date: null,
    facts: null,
    image: null,
    methodSchoolAreaId: null,
  };
}

export function rulingToLibraryItem(
  ruling: ListedRuling,
  kind: RulingKind,
  progressState?: CaseProgressState,
): LibraryItem {
  // Rulings get no tags, topics or legal area; they are placed by date or by their first method
  // school area.
  return {
    id: ruling.id ?? '',
    kind,
    title: ruling.title?.trim() ?? '',
    sorting: ruling.sorting ?? null,
    status: toLibraryStatus(progressState),
    tags: [],
    topicIds: [],
    legalAreaId: null,
    mainCategorySlug: null,
    level: null,
    seen: false,
    date: ruling.date ?? null,
    facts: ruling.facts?.json ?? null,
    image: ruling.image ?? null,
    methodSchoolAreaId: ruling.methodSchoolArea?.[0]?.id ?? null,
  };
}

/** Nothing where the legal area has no id or name. */
export function buildSubArea(
  { legalArea, overviewArticle, topics: groups }: GroupedLegalArea,
  slug: string,
  findItem: (id: string) => LibraryItem | undefined,
): LibrarySubArea | undefined {
  if (!legalArea.id || !legalArea.legalAreaName) return undefined;

  // Shared by the topics of this legal area alone, so a topic slug may recur in another area.
  const taken = new Set<string>();
  // A topic without contents stays, with an empty list. Contents are looked up by id, so the topic
  // holds the finished items and not the raw records.
  const topics = groups.flatMap(({ topic, articles, cases }): LibraryTopic[] => {
    if (!topic.id || !topic.topicName) return [];
    return [
      {
        id: topic.id,
        slug: uniqueSlug(topic.topicName, topic.id, taken),
        name: topic.topicName.trim(),
        emptyMessage: ('emptyMessage' in topic && topic.emptyMessage?.trim()) || null,
        items: [...articles, ...cases].flatMap(({ id }) => findItem(id ?? '') ?? []),
      },
    ];
  });
  const overview = findItem(overviewArticle?.id ?? '') ?? null;
  // The overview article is put in front before doubles are removed, so it leads even if it is
  // also under a topic: introduction followed by case, introduction gives introduction, case.
  const items = onceEach([...(overview ? [overview] : []), ...topics.flatMap((topic) => topic.items)]);

  return {
    id: legalArea.id,
    slug,
    name: legalArea.legalAreaName.trim(),
    overviewArticle: overview,
    topics,
    items,
    ...countKinds(items),
  };
}

/** The newest come first, years and rulings alike. */
function groupByYear(rulings: readonly LibraryItem[]): LibraryRulingYear[] {
  // Items whose date can't be read give NaN and drop out. The sort is stable, so rulings of one
  // day keep their order.
  const dated = onceEach(rulings)
    .map((item) => ({ item, date: readDate(item.date) }))
    .filter(({ date }) => !Number.isNaN(date.getTime()))
    .sort((a, b) => b.date.getTime() - a.date.getTime());
  // A set keeps the order of insertion, so the years follow the sorted rulings: 2026, 2025, 2025
  // gives 2026, 2025.
  const years = new Set(dated.map(({ date }) => date.getFullYear()));
  return [...years].map((year) => ({
    year,
    items: dated.filter(({ date }) => date.getFullYear() === year).map(({ item }) => item),
  }));
}

function groupByMethodArea(
  entries: readonly ListedRuling[],
  items: readonly LibraryItem[],
): LibraryMethodArea[] {
  // An area takes its name and number from the first entry that has both id and name. Entries
  // without the name are skipped here but still find their area by id below.
  const named = entries.flatMap(({ methodSchoolArea }) => {
    const { id, name, sorting } = methodSchoolArea?.[0] ?? {};
    return id && name ? [{ id, name, sorting }] : [];
  });
  const areas = [...firstByKey(named, ({ id }) => id).values()];
  const taken = new Set<string>();

  // Sorting in place is fine, as areas is a new array. Areas with a number come before those
  // without.
  return areas
    .sort((a, b) => compareNumbersFirst(a.sorting, b.sorting))
    .map(({ id, name }) => ({
      id,
      slug: uniqueSlug(name, id, taken),
      name: name.trim(),
      items: onceEach(items.filter((item) => item.methodSchoolAreaId === id)).sort(compareBySortingThenTitle),
    }));
}

function compareBySortingThenTitle(a: LibraryItem, b: LibraryItem) {
  // Numbered items come first, by number; two without a number are compared by title.
  return a.sorting === null && b.sorting === null ? byTitle(a, b) : compareNumbersFirst(a.sorting, b.sorting);
}

function onceEach(items: readonly LibraryItem[]) {
  const ids = new Set<string>();
  // add returns the set itself, which is truthy, so an id passes the first time and is stopped
  // from then on: a, b, a gives a, b.
  return items.filter(({ id }) => !ids.has(id) && ids.add(id));
}

function countKinds(items: readonly LibraryItem[]): ItemCounts {
  const count = (kind: ContentKind) => items.filter((item) => item.kind === kind).length;
  return { articleCount: count('article'), caseCount: count('case') };
}

export function findSubAreaById({ areas }: LibraryCatalog, legalAreaId: string) {
  // The search runs through all main categories and gives null for an id that isn't there.
  return areas.flatMap(({ subAreas }) => subAreas).find(({ id }) => id === legalAreaId) ?? null;
}

/** In the order in which kinds are counted, without those that are missing. */
export function countByKind(items: readonly LibraryItem[]) {
  return LIBRARY_KIND_ORDER.map((kind) => ({
    kind,
    count: items.filter((item) => item.kind === kind).length,
  })).filter(({ count }) => count > 0);
}

/** "2 Fälle · 1 Artikel", for the line below a page's title. */
export function summarizeItemKinds(items: readonly LibraryItem[]) {
  // KIND_WORDS supplies the word forms for pluralize: one case and three articles become 1 Fall ·
  // 3 Artikel.
  const parts = countByKind(items).map(({ count, kind }) => pluralize(count, ...KIND_WORDS[kind]));
  // Without items join gives an empty string, and the message takes its place.
  return parts.join(' · ') || 'Bald verfügbar';
}

export function formatTopicCount(count: number) {
  return pluralize(count, 'Thema', 'Themen');
}
