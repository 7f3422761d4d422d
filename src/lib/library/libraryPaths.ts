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
