import type { ForumListView } from '@veltrana/shared/forum/inputs';

import type { ForumListSearch } from './listSearch';

/** Who searches. A fact is absent until it is known; without a university it is null. */
export type ForumViewerFacts = { ownUniversity?: string | null; userId?: string };

const IN_LEGAL_FIELDS = '(audience NOT EXISTS OR audience = "legal_field")';

/** Which documents of the search service a list is about. All clauses hold at once. */
export function forumSearchFilter(
  view: ForumListView,
  { audience, subfield, topic }: ForumListSearch,
  viewer: ForumViewerFacts,
): string[] {
  const clauses = viewClauses(view, viewer);
  if (audience) clauses.push(audience === 'legal_field' ? IN_LEGAL_FIELDS : 'audience = "university"');
  if (subfield) clauses.push(`subfields.id = ${quoteSearchFilterValue(subfield)}`);
  if (topic) clauses.push(`topics.id = ${quoteSearchFilterValue(topic)}`);
  return clauses;
}

function viewClauses(view: ForumListView, { ownUniversity, userId }: ForumViewerFacts): string[] {
  switch (view.type) {
    case 'all':
      if (ownUniversity === undefined) return [];
      if (ownUniversity === null) return [IN_LEGAL_FIELDS];
      return [`(${IN_LEGAL_FIELDS} OR ${inUniversity(ownUniversity)})`];
    case 'legalField':
      return [IN_LEGAL_FIELDS, `legalFields.id = ${quoteSearchFilterValue(view.legalFieldId)}`];
    case 'university': {
      const university = view.university ?? ownUniversity;
      return university ? [inUniversity(university)] : [];
    }
    case 'mine':
      return userId === undefined ? [] : [`userId = ${quoteSearchFilterValue(userId)}`];
    case 'answeredByMe':
      return [];
    case 'ids':
      return [`id IN [${view.questionIds.map(quoteSearchFilterValue).join(', ')}]`];
  }
}

function inUniversity(name: string) {
  return `(audience = "university" AND university = ${quoteSearchFilterValue(name)})`;
}

function quoteSearchFilterValue(value: string) {
  return `"${value.replaceAll(/["\\]/g, String.raw`\$&`)}"`;
}
