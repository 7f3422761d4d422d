/*
 * Builds a made-up library whose fields follow from each record's index, so equal counts give
 * equal data. Legal areas point to main categories, topics name their legal area by id, and
 * contents take both before they are split into articles and cases.
 */
import type { Article, Case } from '@veltrana/shared/library/records';

const CONTENTS = 1500;
const LEGAL_AREAS = 80;
const TOPICS = 400;

/** As much as the library may hold in some years: with its places, the tree has 2,500 nodes. */
export const LIBRARY_SIZE = `${CONTENTS} contents, ${LEGAL_AREAS} legal areas and ${TOPICS} topics`;

export function sampleLibrary(count = CONTENTS) {
  const mainCategories = ['Zivilrecht', 'Öffentliches Recht', 'Strafrecht'].map((mainCategory, index) => ({
    id: `main-${index}`,
    mainCategory,
    slug: ['zivilrecht', 'oeffentlichesrecht', 'strafrecht'][index]!,
  }));
  const legalAreas = Array.from({ length: LEGAL_AREAS }, (_, index) => ({
    id: `area-${index}`,
    legalAreaName: `Teilgebiet ${index}`,
    sorting: index,
    mainCategory: mainCategories[index % 3],
  }));
  const topics = Array.from({ length: TOPICS }, (_, index) => ({
    id: `topic-${index}`,
    topicName: `Thema ${index}`,
    sorting: index,
    legalAreas: [{ id: `area-${index % LEGAL_AREAS}` }],
  }));
  const contents = Array.from({ length: count }, (_, index) => {
    // TOPICS is a multiple of LEGAL_AREAS, so both choices agree: content 485 gets topic 85 and
    // area 5, and topic 85 names area 5.
    const topic = topics[index % TOPICS]!;
    const legalArea = legalAreas[index % LEGAL_AREAS]!;
    // With 1,500 contents the titles use every number once, out of order: 0, 419, 838. A second
    // topic lies 80 further on, and so in the same legal area.
    return {
      id: `content-${index}`,
      title: `Übung ${(index * 7919) % count}`,
      sorting: index % 5 === 0 ? null : index,
      legalArea,
      mainCategoryField: [legalArea.mainCategory!],
      topic: index % 3 === 1 ? [topic, topics[(index + LEGAL_AREAS) % TOPICS]!] : [topic],
      tags: [{ id: `tag-${index % 50}`, tagName: `Stichwort ${index % 50}` }],
    };
  });
  const articles = contents
    .filter((_, index) => index % 3 !== 0)
    .map((content): Article => ({ ...content, __typename: 'Article' }));
  const cases = contents
    .filter((_, index) => index % 3 === 0)
    .map((content): Case => ({ ...content, __typename: 'Case' }));

  return { articles, cases, legalAreas, mainCategories, topics };
}
