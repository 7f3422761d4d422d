/*
 * Derives flat lists of main categories, legal areas and topics from one nested constant, and
 * looks up places in them. The lists are linked by ids and names instead of nesting, and they are
 * built once when the module loads, so legalAreas has to stand above the topics that read it. The
 * order of entries in the constant becomes the sorting, and the names in it go into most of the
 * ids.
 */
import { uuidFromKey } from '@veltrana/utils/uuid.utils';

/** How the library is divided: main categories, their legal areas, and the topics of each. */
const SUBJECTS = {
  Zivilrecht: {
    slug: 'zivilrecht',
    legalAreas: {
      'BGB AT': ['Anspruchsaufbau', 'Willenserklärung', 'Stellvertretung', 'Anfechtung'],
      'Schuldrecht AT': ['Rücktritt', 'Schadensersatz', 'Mehrheit von Schuldnern'],
      'Schuldrecht BT': ['Werkvertrag', 'Geschäftsführung ohne Auftrag', 'Deliktsrecht'],
      Sachenrecht: ['Besitz', 'Eigentumserwerb', 'Grundpfandrechte'],
      'Handels- und Gesellschaftsrecht': ['Handelsregister', 'Gesellschaftsformen'],
      Zivilprozessrecht: ['Zwangsvollstreckung'],
    },
  },
  'Öffentliches Recht': {
    slug: 'oeffentlichesrecht',
    legalAreas: {
      Staatsorganisationsrecht: ['Gesetzgebung'],
      Grundrechte: ['Allgemeine Grundrechtslehren', 'Versammlungsfreiheit'],
      Verwaltungsprozessrecht: ['Klagearten'],
      Europarecht: ['Rechtsquellen'],
      'Polizei- und Ordnungsrecht': ['Generalklausel', 'Standardmaßnahmen'], // still without contents
    },
  },
  Strafrecht: {
    slug: 'strafrecht',
    legalAreas: {
      'Strafrecht AT': ['Tatbestand', 'Rechtswidrigkeit'],
      'Strafrecht BT': ['Eigentumsdelikte'],
    },
  },
} as const;

type Subjects = typeof SUBJECTS;
/**
 * The union of the area names across the main categories, so a text that names an unknown area
 * does not compile.
 */
export type LegalAreaName = { [Name in keyof Subjects]: keyof Subjects[Name]['legalAreas'] }[keyof Subjects];

/**
 * Keyed by the topic name alone, without its area. The keys are plain strings, so a renamed topic
 * loses its message without a compile error.
 */
const EMPTY_MESSAGES: Readonly<Record<string, string>> = {
  'Mehrheit von Schuldnern':
    'Artikel und Fälle zur Gesamtschuld sind in Arbeit. Bis dahin hilft dir ein Blick in §§ 420 bis 432 BGB.',
};

/** The page knows this one, as it offers no proofreader for its cases. */
const KNOWN_IDS: Readonly<Record<string, string>> = {
  Zivilprozessrecht: 'd4818d37-36f7-4371-b444-f777e7d74148',
};

/**
 * The id is built from the slug, so the displayed name can change without touching it.
 */
export const mainCategories = Object.entries(SUBJECTS).map(([mainCategory, { slug }]) => ({
  id: uuidFromKey(`main-category:${slug}`),
  mainCategory,
  slug,
}));

/**
 * Sorting starts again at 0 in each main category: Sachenrecht gets 3 within Zivilrecht,
 * Staatsorganisationsrecht gets 0. Renaming an area changes its id unless it is listed in
 * KNOWN_IDS.
 */
export const legalAreas = Object.entries(SUBJECTS).flatMap(([mainCategory, { legalAreas: areas }]) =>
  Object.keys(areas).map((legalAreaName, sorting) => ({
    id: KNOWN_IDS[legalAreaName] ?? uuidFromKey(`legal-area:${legalAreaName}`),
    legalAreaName,
    sorting,
    mainCategory: { mainCategory },
  })),
);

/**
 * The area is part of the key, so topics of the same name in two areas would still get different
 * ids. The filter finds one area, as no area name occurs twice.
 */
const topicsOfAreas = Object.values(SUBJECTS).flatMap(({ legalAreas: areas }) =>
  Object.entries<readonly string[]>(areas).flatMap(([legalAreaName, names]) =>
    names.map((topicName, sorting) => ({
      id: uuidFromKey(`topic:${legalAreaName}:${topicName}`),
      topicName,
      sorting,
      emptyMessage: EMPTY_MESSAGES[topicName] ?? null,
      legalAreas: legalAreas.filter((area) => area.legalAreaName === legalAreaName).map(({ id }) => ({ id })),
    })),
  ),
);

/** An article of this topic introduces its legal area. The topic itself belongs to none, or it would show in each. */
const overviewTopic = {
  id: uuidFromKey('topic:Übersicht'),
  topicName: 'Übersicht',
  sorting: 0,
  emptyMessage: null,
  legalAreas: null,
};

export const topics = [...topicsOfAreas, overviewTopic];

/** The place of a content, as its record names it. */
export function placeOf(legalAreaName: LegalAreaName, topicNames: readonly string[]) {
  // The type of the name guarantees a match.
  const legalArea = legalAreas.find((area) => area.legalAreaName === legalAreaName)!;
  const { id, sorting } = legalArea;
  return {
    legalArea: { id, legalAreaName, sorting },
    mainCategoryField: [mainCategoryOf(legalArea)],
    topic: topicNames.map((name) => {
      // Topic names are plain strings, so a misspelt one is noticed here, when findTopic throws.
      const topic = findTopic(id, name);
      return { id: topic.id, topicName: topic.topicName, sorting: topic.sorting };
    }),
  };
}

export function mainCategoryOf(legalArea: (typeof legalAreas)[number]) {
  const name = legalArea.mainCategory.mainCategory;
  return mainCategories.find(({ mainCategory }) => mainCategory === name)!;
}

/**
 * A topic without areas fits everywhere: for "Übersicht" the optional call gives undefined, which
 * becomes true. For "Besitz" with the id of Grundrechte it gives false, which stays false, so the
 * search ends in the error.
 */
export function findTopic(legalAreaId: string, topicName: string) {
  const topic = topics.find(
    (candidate) =>
      candidate.topicName === topicName &&
      (candidate.legalAreas?.some(({ id }) => id === legalAreaId) ?? true),
  );
  if (!topic) throw new Error(`There is no topic "${topicName}" here`);
  return topic;
}
