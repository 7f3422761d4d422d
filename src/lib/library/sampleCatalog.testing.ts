/*
 * Builds a small library for tests: one main category with two legal areas, and topics of which
 * one belongs to no area. The factories fill in a minimal record that a test overrides where it
 * matters, and `catalogOf` sends the records through the same steps that attach progress and
 * topics before it builds the catalogue. Some ids carry a meaning there, so a test picks a state
 * by naming its content "read", "seen", "twice" or "solved".
 */
import { attachTopicsToLegalAreas } from '@veltrana/shared/library/mainCategory';
import type { Article, Case, RecentRulingCase } from '@veltrana/shared/library/records';

import { buildLibraryCatalog } from './catalog';
import { withArticleReadFilterable, withCaseProgressFilterable } from './contentProgress';

const civilLaw = { id: 'main-zr', mainCategory: 'Zivilrecht', slug: 'zivilrecht' };
export const property = { id: 'area-property', legalAreaName: 'Sachenrecht', sorting: 2 };
/**
 * Its `sorting` is lower than that of `property`, so the two have a defined order that differs
 * from the order of their declaration.
 */
export const obligations = { id: 'area-obligations', legalAreaName: 'Schuldrecht AT', sorting: 1 };
export const possession = { id: 'topic-possession', topicName: 'Besitz', sorting: 1 };
export const ownership = { id: 'topic-ownership', topicName: 'Eigentum', sorting: 2 };
export const overview = { id: 'topic-overview', topicName: 'Übersicht', sorting: 0 };

/**
 * Without other fields an article lies in `property` under `possession`, and its title is its id.
 * Given fields replace the defaults whole, so a `topic` list is not merged.
 */
export const article = (id: string, fields: Partial<Article> = {}): Article => ({
  __typename: 'Article',
  id,
  title: id,
  legalArea: property,
  mainCategoryField: [civilLaw],
  topic: [possession],
  ...fields,
});
/**
 * Takes the place of an article, then sets its own `__typename` over the article's. The order of
 * the spreads matters.
 */
export const lawCase = (id: string, fields: Partial<Case> = {}): Case => ({
  ...article(id),
  __typename: 'Case',
  ...fields,
});
/**
 * Has no legal area or topic unless a test gives one.
 */
export const ruling = (id: string, fields: Partial<RecentRulingCase> = {}): RecentRulingCase => ({
  __typename: 'RecentRulingCase',
  id,
  title: id,
  ...fields,
});

type Contents = {
  articles?: Article[];
  cases?: Case[];
  rulings?: RecentRulingCase[];
  methodSchool?: RecentRulingCase[];
};

/** The library that holds these contents, in the places above. */
export function catalogOf({ articles = [], cases = [], rulings = [], methodSchool = [] }: Contents) {
  // Topics refer to their legal areas by id alone. `overview` gets null instead, the case of a
  // topic without any area.
  const belongsTo = (area: { id: string }) => ({ legalAreas: [{ id: area.id }] });
  return buildLibraryCatalog({
    articles: withArticleReadFilterable(articles, ['read'], ['read', 'seen']),
    cases: withCaseProgressFilterable(cases, [
      { caseId: 'twice', progressState: 'solving-case' },
      { caseId: 'twice', progressState: 'completed' },
    ]),
    legalAreasWithTopics: attachTopicsToLegalAreas(
      [
        { ...possession, ...belongsTo(property) },
        { ...ownership, ...belongsTo(property), emptyMessage: ' Kommt im Mai. ' },
        { ...overview, legalAreas: null },
      ],
      [
        { ...obligations, mainCategory: civilLaw },
        { ...property, mainCategory: civilLaw },
      ],
    ),
    mainCategories: [civilLaw],
    methodSchoolCases: methodSchool,
    recentRulingCases: rulings,
    rulingProgress: [{ recentRulingCaseId: 'solved', progressState: 'completed' }],
  });
}
