import { lazily } from '@veltrana/utils/lazily';

import type {
  LegalArea,
  LegalAreaReference,
  ListedArticle,
  ListedCase,
  MainCategory,
  Topic,
  TopicReference,
} from './records';

/** The main categories, in the order in which the library shows them everywhere. */
export const MAIN_CATEGORY_SLUGS = ['zivilrecht', 'oeffentlichesrecht', 'strafrecht'] as const;
export type MainCategorySlug = (typeof MAIN_CATEGORY_SLUGS)[number];

export const MAIN_CATEGORY_NAMES: Readonly<Record<MainCategorySlug, string>> = {
  zivilrecht: 'Zivilrecht',
  oeffentlichesrecht: 'Öffentliches Recht',
  strafrecht: 'Strafrecht',
};

export const MAIN_CATEGORY_SHORT_NAMES: Readonly<Record<MainCategorySlug, string>> = {
  ...MAIN_CATEGORY_NAMES,
  oeffentlichesrecht: 'Öff. Recht',
};

/** An article of this topic introduces its legal area. */
const OVERVIEW_TOPIC = 'Übersicht';

export function isMainCategorySlug(value: unknown): value is MainCategorySlug {
  return MAIN_CATEGORY_SLUGS.includes(value as MainCategorySlug);
}

export function slugifyGerman(text: string) {
  return text
    .trim()
    .toLocaleLowerCase('de')
    .replaceAll('ä', 'ae')
    .replaceAll('ö', 'oe')
    .replaceAll('ü', 'ue')
    .replaceAll('ß', 'ss')
    .normalize('NFD')
    .replaceAll(/[\u0300-\u036F]/g, '')
    .replaceAll(/[^a-z0-9]+/g, '-')
    .replaceAll(/^-|-$/g, '');
}

/** A name's slug; beside one that is taken already it carries the start of its id. */
export function uniqueSlug(name: string, id: string, taken: Set<string>) {
  const start = id.slice(0, 8);
  const base = slugifyGerman(name) || start;
  const slug = taken.has(base) ? `${base}-${start}` : base;
  taken.add(slug);
  return slug;
}

export type LegalAreaWithTopics = LegalArea & { topics: readonly Topic[] };

/** Legal areas without topics are left out. */
export function attachTopicsToLegalAreas(topics: readonly Topic[], legalAreas: readonly LegalArea[]) {
  const topicsByArea = new Map<string, Topic[]>();
  for (const topic of topics) {
    for (const areaId of new Set(topic.legalAreas?.flatMap((area) => area?.id ?? []))) {
      const siblings = topicsByArea.get(areaId);
      if (siblings) siblings.push(topic);
      else topicsByArea.set(areaId, [topic]);
    }
  }
  return legalAreas.flatMap((legalArea): LegalAreaWithTopics[] => {
    const ownTopics = topicsByArea.get(legalArea.id ?? '');
    return ownTopics ? [{ ...legalArea, topics: ownTopics }] : [];
  });
}

export type GroupedTopic = {
  topic: Topic | TopicReference;
  position: number | null;
  articles: ListedArticle[];
  cases: ListedCase[];
};

export type GroupedLegalArea = {
  legalArea: LegalArea | LegalAreaReference;
  position: number | null;
  overviewArticle: ListedArticle | null;
  articleCount: number;
  caseCount: number;
  topics: GroupedTopic[];
};

export type MainCategoryTreeEntry = {
  /** Absent where the CMS doesn't have the category. */
  mainCategory: MainCategory | undefined;
  name: string;
  slug: MainCategorySlug;
  subAreas: { grouped: GroupedLegalArea; id: string; legalAreaName: string; slug: string }[];
};

type MainCategoryTreeSource = {
  articles: readonly ListedArticle[];
  cases: readonly ListedCase[];
  legalAreasWithTopics: readonly LegalAreaWithTopics[];
  mainCategories: readonly MainCategory[];
};

/** Sorts all contents into main categories, legal areas and topics. What the CMS knows shows even when it is empty. */
export function buildMainCategoryTree({
  articles,
  cases,
  legalAreasWithTopics,
  mainCategories,
}: MainCategoryTreeSource): MainCategoryTreeEntry[] {
  return MAIN_CATEGORY_SLUGS.map((slug) => {
    const mainCategory = mainCategories.find((candidate) => candidate.slug === slug);
    const name = mainCategory?.mainCategory ?? MAIN_CATEGORY_NAMES[slug];
    const isOwn = (content: ListedArticle | ListedCase) =>
      mainCategoryNameOf(content) === MAIN_CATEGORY_NAMES[slug];

    const groups = new Map<string, GroupedLegalArea>();
    for (const article of articles) if (isOwn(article)) addContent(groups, article);
    for (const lawCase of cases) if (isOwn(lawCase)) addContent(groups, lawCase);
    for (const legalArea of legalAreasWithTopics) {
      if (legalArea.mainCategory?.mainCategory === name) addLegalArea(groups, legalArea);
    }

    const taken = new Set<string>();
    const subAreas = [...groups.values()].sort(byPosition).flatMap((grouped) => {
      const { id, legalAreaName } = grouped.legalArea;
      if (!id || !legalAreaName) return [];
      return [
        { grouped: sortContents(grouped), id, legalAreaName, slug: uniqueSlug(legalAreaName, id, taken) },
      ];
    });
    return { mainCategory, name, slug, subAreas };
  });
}

export function mainCategoryNameOf({ mainCategoryField }: ListedArticle | ListedCase) {
  return mainCategoryField?.[0]?.mainCategory ?? null;
}

function addContent(groups: Map<string, GroupedLegalArea>, content: ListedArticle | ListedCase) {
  const { legalArea } = content;
  const topics = content.topic?.filter((topic) => topic !== null) ?? [];
  if (!legalArea?.id || topics.length === 0) return;

  const group = legalAreaGroupOf(groups, legalArea);
  group.position ??= legalArea.sorting ?? null;
  const isArticle = content.__typename === 'Article';
  if (isArticle) group.articleCount++;
  else group.caseCount++;

  for (const topic of topics) {
    if (isArticle && topic.topicName === OVERVIEW_TOPIC) {
      group.overviewArticle ??= content;
      continue;
    }
    const { articles, cases } = topicGroupOf(group, topic);
    if (isArticle) addOnce(articles, content);
    else addOnce(cases, content);
  }
}

function addLegalArea(groups: Map<string, GroupedLegalArea>, legalArea: LegalAreaWithTopics) {
  const group = legalAreaGroupOf(groups, legalArea);
  for (const topic of legalArea.topics) topicGroupOf(group, topic);
}

function legalAreaGroupOf(
  groups: Map<string, GroupedLegalArea>,
  legalArea: GroupedLegalArea['legalArea'],
): GroupedLegalArea {
  const id = legalArea.id ?? '';
  const known = groups.get(id);
  if (known) return known;

  const group: GroupedLegalArea = {
    legalArea,
    position: null,
    overviewArticle: null,
    articleCount: 0,
    caseCount: 0,
    topics: [],
  };
  groups.set(id, group);
  return group;
}

function topicGroupOf({ topics }: GroupedLegalArea, topic: GroupedTopic['topic']): GroupedTopic {
  const known = topics.find((group) => group.topic.id === topic.id);
  if (known) return known;

  const group: GroupedTopic = { topic, position: topic.sorting ?? null, articles: [], cases: [] };
  topics.push(group);
  return group;
}

function addOnce<Entry extends ListedArticle | ListedCase>(contents: Entry[], content: Entry) {
  if (!contents.some(({ id }) => id === content.id)) contents.push(content);
}

function sortContents(group: GroupedLegalArea): GroupedLegalArea {
  const topics = group.topics.toSorted(byPosition).map((topic) => ({
    ...topic,
    articles: topic.articles.sort(bySortingThenTitle),
    cases: topic.cases.sort(bySortingThenTitle),
  }));
  return { ...group, topics };
}

function byPosition(a: { position: number | null }, b: { position: number | null }) {
  return compareNumbersFirst(a.position, b.position);
}

const ownCollation = lazily(() => new Intl.Collator());

function bySortingThenTitle(a: ListedArticle | ListedCase, b: ListedArticle | ListedCase) {
  const isAnySorted = typeof a.sorting === 'number' || typeof b.sorting === 'number';
  return isAnySorted
    ? compareNumbersFirst(a.sorting, b.sorting)
    : ownCollation().compare(a.title ?? '', b.title ?? '');
}

/** What has no number comes last. */
export function compareNumbersFirst(a: number | null | undefined, b: number | null | undefined) {
  if (typeof a === 'number' && typeof b === 'number') return a - b;
  return Number(typeof a !== 'number') - Number(typeof b !== 'number');
}
