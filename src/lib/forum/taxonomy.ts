import type { LinkProps } from '@tanstack/react-router';
import type { ForumQuestion } from '@veltrana/shared/forum/records';

import { useForumNames, useMainCategoriesAndTopics } from './subjects';

/** The subjects of a question by their names. Those that the library no longer has are left out. */
export type QuestionTaxonomy = {
  isLoading: boolean;
  legalField: string | null;
  subfields: string[];
  topics: string[];
};

export function useQuestionTaxonomy(question: ForumQuestion | null | undefined): QuestionTaxonomy {
  const names = useForumNames();
  const { isLoading } = useMainCategoriesAndTopics();
  if (!question) return { isLoading: false, legalField: null, subfields: [], topics: [] };

  const namesIn = (known: ReadonlyMap<string, string>, ids: readonly string[]) =>
    ids.flatMap((id) => known.get(id) ?? []);
  return {
    isLoading,
    legalField: names.legalFields.get(question.legalFieldId ?? '') ?? null,
    subfields: namesIn(names.subfields, question.subfieldsIds),
    topics: namesIn(names.topics, question.topicsIds),
  };
}

/** The list that a question stands in. */
export function forumAreaLink({
  audience,
  legalFieldId,
  university,
}: Pick<ForumQuestion, 'audience' | 'legalFieldId' | 'university'>): Pick<
  LinkProps,
  'params' | 'search' | 'to'
> {
  if (audience === 'university') return { to: '/forum/uni', search: university ? { university } : {} };
  return legalFieldId
    ? { to: '/forum/rechtsgebiet/$legalFieldId', params: { legalFieldId } }
    : { to: '/forum' };
}

export function forumAreaLabel(
  { audience, university }: Pick<ForumQuestion, 'audience' | 'university'>,
  { isLoading, legalField }: QuestionTaxonomy,
) {
  if (audience === 'university') return university ?? 'Uni-Forum';
  return legalField ?? (isLoading ? '…' : 'Fachforum');
}
