/*
 * Times two steps of the library: building the whole catalog from sample data, and finding the
 * trails to one item in it. The sample is made once; the closure that libraryBuilder returns then
 * repeats the rest on each call. The catalog built first serves only the lookup of the trails.
 */
import { attachTopicsToLegalAreas } from '@veltrana/shared/library/mainCategory';

import { buildLibraryCatalog } from '../src/lib/library/catalog';
import { withArticleReadFilterable, withCaseProgressFilterable } from '../src/lib/library/contentProgress';
import { getItemTrails } from '../src/lib/library/libraryPaths';
import { LIBRARY_SIZE, sampleLibrary } from './sampleLibrary';
import { medianMs } from './times';

/** The library is built anew after every view, read mark and step in a case. */
export default function measure() {
  const build = libraryBuilder();
  const catalog = build();
  return [
    { name: `Library of ${LIBRARY_SIZE}, built`, value: medianMs(build), goal: 'under 15 ms' },
    {
      name: 'The way to one of them',
      value: medianMs(() => getItemTrails(catalog, 'content-750')),
      goal: 'under 1 ms',
    },
  ];
}

function libraryBuilder() {
  const { articles, cases, legalAreas, mainCategories, topics } = sampleLibrary();
  const articleIds = articles.flatMap(({ id }) => id ?? []);

  // Marking articles and cases and attaching the topics happen inside the closure, so they count
  // towards the measured time. Moving them out would make the figure smaller without making the
  // library faster.
  return () =>
    buildLibraryCatalog({
      articles: withArticleReadFilterable(articles, articleIds, articleIds),
      cases: withCaseProgressFilterable(
        cases,
        cases.flatMap(({ id }) => (id ? [{ caseId: id, progressState: 'completed' }] : [])),
      ),
      legalAreasWithTopics: attachTopicsToLegalAreas(topics, legalAreas),
      mainCategories,
      methodSchoolCases: [],
      recentRulingCases: [],
      rulingProgress: [],
    });
}
