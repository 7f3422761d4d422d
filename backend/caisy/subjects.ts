import { uuidFromKey } from '@veltrana/utils/uuid.utils';

/** How the library is divided: main categories, their legal areas, and the topics of each. */
const SUBJECTS = {
  Zivilrecht: {
    slug: 'zivilrecht',
    legalAreas: {
      'BGB AT': ['Stellvertretung', 'Anfechtung'],
      'Schuldrecht AT': ['Rücktritt', 'Schadensersatz'],
      'Schuldrecht BT': ['Werkvertrag', 'Geschäftsführung ohne Auftrag', 'Deliktsrecht'],
      Sachenrecht: ['Besitz', 'Eigentumserwerb', 'Grundpfandrechte'],
      'Handels- und Gesellschaftsrecht': ['Handelsregister', 'Gesellschaftsformen'],
    },
  },
  'Öffentliches Recht': {
    slug: 'oeffentlichesrecht',
    legalAreas: {
      Grundrechte: ['Allgemeine Grundrechtslehren', 'Versammlungsfreiheit'],
      Verwaltungsprozessrecht: ['Klagearten'],
      Europarecht: ['Rechtsquellen'],
    },
  },
  Strafrecht: {
    slug: 'strafrecht',
    legalAreas: {
      'Strafrecht BT': ['Eigentumsdelikte'],
    },
  },
} as const;

type Subjects = typeof SUBJECTS;
export type LegalAreaName = { [Name in keyof Subjects]: keyof Subjects[Name]['legalAreas'] }[keyof Subjects];

export const mainCategories = Object.entries(SUBJECTS).map(([mainCategory, { slug }]) => ({
  id: uuidFromKey(`main-category:${slug}`),
  mainCategory,
  slug,
}));

export const legalAreas = Object.entries(SUBJECTS).flatMap(([mainCategory, { legalAreas: areas }]) =>
  Object.keys(areas).map((legalAreaName, sorting) => ({
    id: uuidFromKey(`legal-area:${legalAreaName}`),
    legalAreaName,
    sorting,
    mainCategory: { mainCategory },
  })),
);

export const topics = Object.values(SUBJECTS).flatMap(({ legalAreas: areas }) =>
  Object.entries<readonly string[]>(areas).flatMap(([legalAreaName, names]) =>
    names.map((topicName, sorting) => ({
      id: uuidFromKey(`topic:${legalAreaName}:${topicName}`),
      topicName,
      sorting,
      emptyMessage: null,
      legalAreas: legalAreas.filter((area) => area.legalAreaName === legalAreaName).map(({ id }) => ({ id })),
    })),
  ),
);

/** The place of a content, as its record names it. */
export function placeOf(legalAreaName: LegalAreaName, topicNames: readonly string[]) {
  const legalArea = legalAreas.find((area) => area.legalAreaName === legalAreaName)!;
  const mainCategory = mainCategories.find(
    (category) => category.mainCategory === legalArea.mainCategory.mainCategory,
  )!;
  const { id, sorting } = legalArea;
  return {
    legalArea: { id, legalAreaName, sorting },
    mainCategoryField: [mainCategory],
    topic: topics
      .filter(
        (topic) => topic.legalAreas.some((area) => area.id === id) && topicNames.includes(topic.topicName),
      )
      .map((topic) => ({ id: topic.id, topicName: topic.topicName, sorting: topic.sorting })),
  };
}
