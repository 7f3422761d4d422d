import { CONTENT_KINDS } from '@veltrana/shared/library/contentPieces';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import {
  MAIN_CATEGORY_NAMES,
  MAIN_CATEGORY_SLUGS,
  slugifyGerman,
} from '@veltrana/shared/library/mainCategory';
import type { Case } from '@veltrana/shared/library/records';

import type { LibraryCatalog, LibraryItem } from './catalog';
import { LIBRARY_SHELVES } from './shelves';

/*
 * A place of the library has an id that is also its address below `/library/`: "zivilrecht/sachenrecht/besitz",
 * "recht-aktuell/2026". A content's id within a place is the place's id, a slash and the id of the content.
 */

export type LibraryIdCrumb = { id: string; label: string };

export function libraryPath(id: string) {
  return `/library/${id}`;
}

/** The page of a content, as links take it. */
export function getContentRoute(kind: ContentKind, id: string) {
  switch (kind) {
    case 'case':
      return { to: '/library/cases/$caseId', params: { caseId: id } } as const;
    case 'article':
      return { to: '/library/dictionary/$articleId', params: { articleId: id } } as const;
    case 'methodSchool':
    case 'recentRuling':
      return { to: '/library/urteile/$recentRulingCaseId', params: { recentRulingCaseId: id } } as const;
    default:
      kind satisfies never;
      throw new Error('A content without a page');
  }
}

/** Where people read or solve a content, whichever it is. */
export const CONTENT_PAGES = [...new Set(CONTENT_KINDS.map((kind) => getContentRoute(kind, '').to))];

export function getItemRoute({ kind, id }: Pick<LibraryItem, 'id' | 'kind'>) {
  return getContentRoute(kind, id);
}

/** The same page as a plain address, for links that are copied or leave the program. */
export function getItemPath(item: Pick<LibraryItem, 'id' | 'kind'>) {
  return getItemRoute(item).to.replace(/\$\w+$/, () => item.id);
}

/** The id of a legal area or, where it has the topic, of the topic in it. */
export function getAreaPath({ areas }: LibraryCatalog, legalAreaId: string, topicId?: string | null) {
  for (const area of areas) {
    const subArea = area.subAreas.find(({ id }) => id === legalAreaId);
    if (!subArea) continue;
    const topic = subArea.topics.find(({ id }) => id === topicId);
    return [area.slug, subArea.slug, ...(topic ? [topic.slug] : [])].join('/');
  }
  return null;
}

/** Every way to a content; a case about two topics has two. */
export function getItemTrails(catalog: LibraryCatalog, contentId: string): LibraryIdCrumb[][] {
  const item = catalog.itemsById.get(contentId);
  if (!item) return [];

  const holds = (place: { items: readonly LibraryItem[] }) => place.items.some(({ id }) => id === contentId);
  const places: LibraryIdCrumb[][] = [
    ...catalog.areas.filter(holds).flatMap((area) =>
      area.subAreas.filter(holds).flatMap((subArea) => {
        const subAreaId = `${area.slug}/${subArea.slug}`;
        const way = [
          { id: area.slug, label: area.name },
          { id: subAreaId, label: subArea.name },
        ];
        return [
          ...(subArea.overviewArticle?.id === contentId ? [way] : []),
          ...subArea.topics
            .filter(holds)
            .map((topic) => [...way, { id: `${subAreaId}/${topic.slug}`, label: topic.name }]),
        ];
      }),
    ),
    ...Object.entries(LIBRARY_SHELVES).flatMap(([segment, { placesIn, title }]) =>
      placesIn(catalog)
        .filter(holds)
        .map(({ slug, name }) => [
          { id: segment, label: title },
          { id: `${segment}/${slug}`, label: name },
        ]),
    ),
  ];
  return places.map((way) => [...way, { id: `${way.at(-1)!.id}/${contentId}`, label: item.title }]);
}

/** Where "back" leads from a content: its legal area, year or area of the method school. */
export function getItemBackPath(catalog: LibraryCatalog, contentId: string) {
  const place = getItemTrails(catalog, contentId)[0]?.[1];
  return place ? libraryPath(place.id) : '/library';
}

type FieldNames = { mainCategory: string; legalAreaName: string; topicName: string };

/** The field that a record belongs to. */
export function fieldNamesOf({
  legalArea,
  mainCategoryField,
  topic,
}: Pick<Case, 'legalArea' | 'mainCategoryField' | 'topic'>): FieldNames {
  return {
    mainCategory: mainCategoryField?.[0]?.mainCategory ?? '',
    legalAreaName: legalArea?.legalAreaName ?? '',
    topicName: topic?.[0]?.topicName ?? '',
  };
}

/** The way to a content from the names in its record, while the catalogue doesn't know it. Empty names are left out. */
export function getFieldTrail({ mainCategory, legalAreaName, topicName }: FieldNames): LibraryIdCrumb[] {
  const main =
    MAIN_CATEGORY_SLUGS.find((slug) => MAIN_CATEGORY_NAMES[slug] === mainCategory) ??
    slugifyGerman(mainCategory);
  const legalArea = `${main}/${slugifyGerman(legalAreaName)}`;
  return [
    { id: main, label: mainCategory },
    { id: legalArea, label: legalAreaName },
    { id: `${legalArea}/${slugifyGerman(topicName)}`, label: topicName },
  ].filter(({ label }) => label !== '');
}
