/*
 * Builds one flat list of all defined terms when the module loads, and answers every question from
 * it. `listDefinitions` walks the trees of the three subjects, gives each term its id, slug and
 * place, adds the general terms and sorts by title. Reading one term, listing a scope and counting
 * are then searches through that unchanging list. Since the list is built during loading, the
 * constants it reads must stand above `definitionEntries`.
 */
import type { DefinitionScope } from '@veltrana/shared/library/definitionScope';
import { slugifyGerman, uniqueSlug } from '@veltrana/shared/library/mainCategory';
import type {
  Definition,
  DefinitionCounts,
  DefinitionSummary,
  DefinitionUsage,
} from '@veltrana/shared/library/records';
import { byTitle } from '@veltrana/utils/germanOrder';
import { uuidFromKey } from '@veltrana/utils/uuid.utils';

import { publicLaw } from './definitions/oeffentlichesRecht';
import { criminalLaw } from './definitions/strafrecht';
import { civilLaw } from './definitions/zivilrecht';
import { contentsWithWord } from './library';
import { richText } from './richText';
import { rulingsWithWord } from './rulings';
import { findTopic, legalAreas, mainCategories, mainCategoryOf, topics } from './subjects';
import type { Term } from './texts';

/** Terms of every subject, which have no place in the library's tree. */
const GENERAL_TERMS: readonly Term[] = [
  [
    'Obersatz',
    'Gutachtenstil',
    'Der Satz, der eine Prüfung einleitet. Er nennt im Konjunktiv, was zu prüfen ist.',
  ],
  [
    'Subsumtion',
    'Gutachtenstil',
    'Der Vergleich des Sachverhalts mit der Definition: Erfüllen die mitgeteilten Tatsachen das Merkmal?',
  ],
];

/**
 * Adds to the summary what is needed for searching and for the page of a single term. Area, main
 * category and topic are either all set or, for general terms, all null.
 */
type Entry = DefinitionSummary & {
  text: string;
  /**
   * Comes from the optional fourth element of a term, and keeps old links working after a term was
   * renamed.
   */
  olderSlug: string | undefined;
  topicId: string | null;
  legalArea: (typeof legalAreas)[number] | null;
  mainCategory: (typeof mainCategories)[number] | null;
};

/** In the order of their titles. */
export const definitionEntries = listDefinitions();

function listDefinitions(): Entry[] {
  // Shared by all terms, so that slugs are unique across the subjects and not just within one.
  // „Erforderlichkeit“, for example, stands in both public and criminal law.
  const taken = new Set<string>();
  const toEntry = (
    [title, subtitle, text, olderSlug]: Term,
    place: Pick<Entry, 'legalArea' | 'mainCategory' | 'topicId'>,
  ): Entry => {
    // The topic is part of the key, so the same title under two topics gets two ids. Renaming a
    // term or moving it to another topic changes its id. General terms end in `:null`.
    const id = uuidFromKey(`definition:${title}:${place.topicId}`);
    return { id, slug: uniqueSlug(title, id, taken), title, subtitle, text, olderSlug, ...place };
  };

  // Terms claim their slugs in this order: civil, public, then criminal law, and the general ones
  // last. Reordering can change the slug of a title that occurs twice.
  const placed = [civilLaw, publicLaw, criminalLaw].flatMap((terms) =>
    Object.entries(terms).flatMap(([areaName, byTopic]) => {
      // The names in the trees must match the legal areas letter by letter. A misspelt one finds
      // nothing, and reading its id below then throws while the module loads.
      const legalArea = legalAreas.find(({ legalAreaName }) => legalAreaName === areaName)!;
      const mainCategory = mainCategoryOf(legalArea);
      return Object.entries(byTopic).flatMap(([name, ofTopic]) => {
        const topicId = findTopic(legalArea.id, name).id;
        return ofTopic.map((term) => toEntry(term, { legalArea, mainCategory, topicId }));
      });
    }),
  );
  // Without a place these terms match no scope, so they are missing from the lists and counts by
  // subject, but they can still be read by their slug.
  const general = GENERAL_TERMS.map((term) =>
    toEntry(term, { legalArea: null, mainCategory: null, topicId: null }),
  );
  // Sorting comes last, so the order of titles has no influence on who gets which slug.
  return [...placed, ...general].sort(byTitle);
}

/** Also by a slug that the term had before. */
export function readDefinition(slug: string): Definition | undefined {
  // Two passes, so that a current slug wins over an equal older one wherever the two entries stand
  // in the list. `negatives-interesse` is nobody's title any more and leads to „Vertrauensschaden“
  // in the second pass.
  const entry =
    definitionEntries.find((candidate) => candidate.slug === slug) ??
    definitionEntries.find((candidate) => candidate.olderSlug === slug);
  if (!entry) return undefined;

  const { legalArea, mainCategory, subtitle, text, title } = entry;
  // The answer carries the current slug even if an older one was asked for. For a general term the
  // breadcrumb is null, and its usages are searched without a main category.
  return {
    title,
    slug: entry.slug,
    subtitle,
    text: { json: richText(`definition-${entry.slug}`, text).json },
    usedIn: usagesOf(title, mainCategory?.id),
    breadcrumb: legalArea &&
      mainCategory && {
        mainCategory: { name: mainCategory.mainCategory, slug: mainCategory.slug },
        legalArea: { name: legalArea.legalAreaName, slug: slugifyGerman(legalArea.legalAreaName) },
      },
  };
}

/** The contents in which the term occurs, in any of its cases. */
function usagesOf(title: string, mainCategoryId?: string): DefinitionUsage[] {
  // Titles may contain characters with a meaning in patterns, such as the dot and the brackets in
  // „§ 249 Abs. 1 BGB (Naturalrestitution)“. The hyphen of „3-Stufen-Theorie“ must stay out of
  // this set: with the `u` flag, an escaped hyphen outside a character class is a syntax error.
  const escaped = title.replaceAll(/[$()*+.?[\\\]^{|}]/g, String.raw`\$&`);
  // „Besitz“ matches „Besitzes“ but not „Besitzdiener“, because no letter may follow the ending.
  // Letters are tested with `\p{L}`, since `\b` doesn't count umlauts as parts of a word and would
  // misjudge „Übereignung“. Without the `g` flag the pattern keeps no position, so it can be used
  // on one text after another.
  const word = new RegExp(String.raw`(?<!\p{L})${escaped}(?:e?s|e?n)?(?!\p{L})`, 'u');
  return [...contentsWithWord(word, mainCategoryId), ...rulingsWithWord(word)];
}

export function definitionsOf(scope: DefinitionScope): DefinitionSummary[] {
  // Leaves out the text and the place. Filtering and mapping keep the order of titles, so nothing
  // is sorted again.
  return entriesOf(scope).map(({ id, slug, subtitle, title }) => ({ id, slug, subtitle, title }));
}

function entriesOf(scope: DefinitionScope) {
  // Takes an entry's place as optional, so general terms compare undefined with the id and drop
  // out. A new kind of scope needs its own case here, or no list is returned for it.
  switch (scope.scope) {
    case 'mainCategory':
      return definitionEntries.filter(({ mainCategory }) => mainCategory?.id === scope.id);
    case 'legalArea':
      return definitionEntries.filter(({ legalArea }) => legalArea?.id === scope.id);
    case 'topic':
      // A topic counts only together with its legal area, so a topic id that occurs under several
      // areas doesn't mix their terms.
      return definitionEntries.filter(
        ({ legalArea, topicId }) => legalArea?.id === scope.legalAreaId && topicId === scope.id,
      );
  }
}

export function countDefinitions(): DefinitionCounts {
  // Counts through the same filter that makes the lists, so a number always fits the list behind
  // it.
  const count = (scope: DefinitionScope) => entriesOf(scope).length;
  // Places without terms are left out, so a missing id means zero.
  const countEach = <Place extends { id: string }>(
    places: readonly Place[],
    countOne: (id: string) => number,
  ) => Object.fromEntries(places.map(({ id }) => [id, countOne(id)]).filter(([, found]) => found !== 0));

  // Topics are nested by area, as in the topic scope: under Verwaltungsprozessrecht, „Klagearten“
  // has 2, its two terms. An area without terms keeps an empty object there, while it is missing
  // from `legalAreas`.
  return {
    mainCategories: countEach(mainCategories, (id) => count({ scope: 'mainCategory', id })),
    legalAreas: countEach(legalAreas, (id) => count({ scope: 'legalArea', id })),
    topics: Object.fromEntries(
      legalAreas.map(({ id: legalAreaId }) => [
        legalAreaId,
        countEach(topics, (id) => count({ scope: 'topic', id, legalAreaId })),
      ]),
    ),
  };
}
