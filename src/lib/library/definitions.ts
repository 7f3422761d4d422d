import type { DefinitionScope } from '@veltrana/shared/library/definitionScope';
import type { DefinitionCounts } from '@veltrana/shared/library/records';
import { compareGerman } from '@veltrana/utils/germanOrder';
import { pluralize } from '@veltrana/utils/pluralize';

import type { LibraryArea, LibraryCatalog } from './catalog';

export const DEFINITIONS_SEGMENT = 'definitionen';

export const DEFINITION_LEVEL_NAMES: Readonly<Record<DefinitionScope['scope'], string>> = {
  mainCategory: 'Rechtsgebiet',
  legalArea: 'Teilgebiet',
  topic: 'Thema',
};

/** A place of the library whose definitions are shown. */
export type DefinitionsLevel = {
  level: DefinitionScope;
  name: string;
  nodeId: string;
  /** From the main category down to the place itself. */
  trail: { label: string; nodeId: string }[];
};

type LevelSlugs = {
  /** Of the main category: addresses call it so. */
  legalAreaSlug: string;
  subAreaSlug?: string;
  topicSlug?: string;
};

/** The place that an address names, or null. */
export function resolveDefinitionsLevel(
  { areas }: LibraryCatalog,
  { legalAreaSlug, subAreaSlug, topicSlug }: LevelSlugs,
): DefinitionsLevel | null {
  const area = areas.find(({ slug }) => slug === legalAreaSlug);
  if (!area) return null;
  const areaCrumb = { label: area.name, nodeId: area.slug };
  const areaScope = mainCategoryScope(area);
  if (!subAreaSlug) return areaScope && levelAt(areaScope, [areaCrumb]);

  const subArea = area.subAreas.find(({ slug }) => slug === subAreaSlug);
  if (!subArea) return null;
  const subAreaCrumb = { label: subArea.name, nodeId: `${area.slug}/${subArea.slug}` };
  if (!topicSlug) return levelAt({ scope: 'legalArea', id: subArea.id }, [areaCrumb, subAreaCrumb]);

  const topic = subArea.topics.find(({ slug }) => slug === topicSlug);
  if (!topic) return null;
  const topicCrumb = { label: topic.name, nodeId: `${subAreaCrumb.nodeId}/${topic.slug}` };
  const topicScope = { scope: 'topic', id: topic.id, legalAreaId: subArea.id } as const;
  return levelAt(topicScope, [areaCrumb, subAreaCrumb, topicCrumb]);
}

function levelAt(level: DefinitionScope, trail: DefinitionsLevel['trail']): DefinitionsLevel {
  const { label, nodeId } = trail.at(-1)!;
  return { level, name: label, nodeId, trail };
}

export function mainCategoryScope({
  mainCategoryId,
}: Pick<LibraryArea, 'mainCategoryId'>): DefinitionScope | null {
  return mainCategoryId ? { scope: 'mainCategory', id: mainCategoryId } : null;
}

/** Nothing while the counts aren't there: only then is it unknown whether a place has definitions. */
export function definitionCountFor(counts: DefinitionCounts | undefined, scope: DefinitionScope | null) {
  if (!counts) return undefined;
  switch (scope?.scope) {
    case 'mainCategory':
      return counts.mainCategories[scope.id] ?? 0;
    case 'legalArea':
      return counts.legalAreas[scope.id] ?? 0;
    case 'topic':
      return counts.topics[scope.legalAreaId]?.[scope.id] ?? 0;
    case undefined:
      return 0;
  }
}

export function definitionsPath(nodeId: string) {
  return `${nodeId}/${DEFINITIONS_SEGMENT}`;
}

/** Where the page of a definition should have been, if it was asked for by an older slug. */
export function slugRedirectTarget(requested: string, canonical: string) {
  return requested === canonical ? null : canonical;
}

/** The letter is a capital, or "#". */
export type DefinitionLetterGroup<Entry> = { letter: string; items: Entry[] };

/** From A to Z; "Ä" stands with "A", and what begins with a digit comes last under "#". */
export function groupDefinitionsByLetter<Entry extends { title: string }>(
  definitions: readonly Entry[],
): DefinitionLetterGroup<Entry>[] {
  const keyed = definitions
    .map((definition) => ({ definition, key: definition.title.replace(/^[^\p{L}\p{N}]+/u, '') }))
    .sort((a, b) => compareGerman(a.key, b.key));

  const groups = new Map<string, Entry[]>();
  for (const { definition, key } of keyed) {
    const letter = letterOf(key);
    const items = groups.get(letter);
    if (items) items.push(definition);
    else groups.set(letter, [definition]);
  }
  return [...groups]
    .map(([letter, items]) => ({ letter, items }))
    .sort((a, b) => Number(a.letter === '#') - Number(b.letter === '#') || compareGerman(a.letter, b.letter));
}

function letterOf(key: string) {
  const [base = ''] = key.normalize('NFD');
  const letter = base.toLocaleUpperCase('de');
  return /^\p{L}/u.test(letter) ? letter : '#';
}

export function matchesDefinitionQuery(title: string, query: string) {
  return title.toLocaleLowerCase('de').includes(query.trim().toLocaleLowerCase('de'));
}

export function formatTermCount(count: number) {
  return pluralize(count, 'Begriff', 'Begriffe');
}
