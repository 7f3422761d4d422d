import { attachTopicsToLegalAreas } from '@veltrana/shared/library/mainCategory';
import type { Article, Case } from '@veltrana/shared/library/records';

import { buildLibraryCatalog } from '../src/lib/library/catalog';
import { withArticleReadFilterable, withCaseProgressFilterable } from '../src/lib/library/contentProgress';
import { getItemTrails } from '../src/lib/library/libraryPaths';
import {
  EMPTY_LIBRARY_FILTER,
  facetOptions,
  type LibraryTableFilter,
  matchesLibraryFilter,
  pruneLibraryFilters,
} from '../src/lib/library/tableFilters';

const CONTENTS = 1500;
const LEGAL_AREAS = 80;
const TOPICS = 400;
const FACETS = ['area', 'read', 'seen', 'status', 'subArea', 'tag', 'topic'] as const;

/** The library is built anew after every view, read mark and step in a case. */
export default function measure() {
  const build = libraryOfSize();
  const catalog = build();
  const { items } = catalog;
  const filter: LibraryTableFilter = {
    ...EMPTY_LIBRARY_FILTER,
    area: ['zivilrecht'],
    subArea: ['area-0', 'area-3'],
    topic: ['topic-0', 'topic-80'],
    tag: ['Stichwort 0', 'Stichwort 10'],
    status: ['completed'],
    read: ['read'],
    seen: ['seen'],
  };
  return [
    {
      name: `Library of ${CONTENTS} contents, ${LEGAL_AREAS} legal areas and ${TOPICS} topics, built`,
      value: `${medianMs(build)} ms`,
      goal: 'under 15 ms',
    },
    {
      name: 'The way to one of them',
      value: `${medianMs(() => getItemTrails(catalog, 'content-750'))} ms`,
      goal: 'under 1 ms',
    },
    {
      name: 'Its table filtered by all facets, options and pruning included',
      value: `${medianMs(() => {
        const pruned = pruneLibraryFilters(items, filter);
        for (const facet of FACETS) facetOptions(items, pruned, facet);
        return items.filter((item) => matchesLibraryFilter(item, pruned));
      })} ms`,
      goal: 'under 16 ms',
    },
  ];
}

function libraryOfSize() {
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
  const contents = Array.from({ length: CONTENTS }, (_, index) => {
    const topic = topics[index % TOPICS]!;
    const legalArea = legalAreas[index % LEGAL_AREAS]!;
    return {
      id: `content-${index}`,
      title: `Übung ${(index * 7919) % CONTENTS}`,
      sorting: index % 5 === 0 ? null : index,
      legalArea,
      mainCategoryField: [legalArea.mainCategory!],
      topic: [topic, topics[(index + LEGAL_AREAS) % TOPICS]!],
      tags: [{ id: `tag-${index % 50}`, tagName: `Stichwort ${index % 50}` }],
    };
  });
  const articles = contents
    .filter((_, index) => index % 3 !== 0)
    .map((content): Article => ({ ...content, __typename: 'Article' }));
  const cases = contents
    .filter((_, index) => index % 3 === 0)
    .map((content): Case => ({ ...content, __typename: 'Case' }));
  const ids = contents.map(({ id }) => id);

  return () =>
    buildLibraryCatalog({
      articles: withArticleReadFilterable(articles, ids, ids),
      cases: withCaseProgressFilterable(
        cases,
        ids.map((caseId) => ({ caseId, progressState: 'completed' })),
      ),
      legalAreasWithTopics: attachTopicsToLegalAreas(topics, legalAreas),
      mainCategories,
      methodSchoolCases: [],
      recentRulingCases: [],
      rulingProgress: [],
    });
}

function medianMs(run: () => unknown) {
  const times = Array.from({ length: 50 }, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  return times.sort((a, b) => a - b)[25]!.toFixed(1);
}
