import { useQuery } from '@tanstack/react-query';
import type { QuestionCounts } from '@veltrana/shared/forum/records';
import { MAIN_CATEGORY_SLUGS } from '@veltrana/shared/library/mainCategory';
import type { LegalArea, MainCategory, Topic } from '@veltrana/shared/library/records';
import { compareNumbered } from '@veltrana/utils/germanOrder';
import { useMemo } from 'react';

import { isAwaited, isMissing } from '@/lib/api/loadable';
import { libraryQueries, useMainCategories } from '@/lib/library/queries';

import { useForumOverview } from './queries';
import type { ForumNames } from './texts';

// The forum is divided as the library is: its legal fields are the main categories, its subfields the legal areas.

export type ForumLegalField = {
  id: string;
  name: string;
  /** Null until they are known. */
  counts: QuestionCounts | null;
};

const FORUM_LEGAL_FIELD_ORDER: readonly string[] = MAIN_CATEGORY_SLUGS;
const NO_QUESTIONS: QuestionCounts = { questionsCount: 0, openCount: 0, newCount: 0 };

export function useForumLegalFields() {
  const categoriesQuery = useMainCategories();
  const overviewQuery = useForumOverview();
  const mainCategories = categoriesQuery.data ?? NONE;
  const overview = overviewQuery.data;

  const legalFields = useMemo(
    () =>
      mainCategories
        .toSorted((a, b) => positionOf(a) - positionOf(b))
        .flatMap(({ id, mainCategory: name }): ForumLegalField[] => {
          if (!id || !name) return [];
          const found = overview?.legalFields.find(({ legalFieldId }) => legalFieldId === id);
          return [{ id, name, counts: overview ? (found ?? NO_QUESTIONS) : null }];
        }),
    [mainCategories, overview],
  );
  return {
    legalFields,
    isError: isMissing(categoriesQuery),
    isLoading: isAwaited(categoriesQuery),
    areCountsLoading: isAwaited(overviewQuery),
  };
}

/** What the order doesn't know comes first. */
function positionOf({ slug }: MainCategory) {
  return FORUM_LEGAL_FIELD_ORDER.indexOf(slug ?? '');
}

export function useLegalAreas() {
  return useQuery(libraryQueries.legalAreas());
}

export function useAllTopics() {
  return useQuery(libraryQueries.topics());
}

const NONE: never[] = [];

export function useMainCategoriesAndTopics() {
  const mainCategories = useMainCategories();
  const legalAreas = useLegalAreas();
  const topics = useAllTopics();
  return {
    allMainCategories: mainCategories.data ?? (NONE as MainCategory[]),
    allLegalAreas: legalAreas.data ?? (NONE as LegalArea[]),
    allTopics: topics.data ?? (NONE as Topic[]),
    isLoading: mainCategories.isLoading || legalAreas.isLoading || topics.isLoading,
  };
}

/** For what shows questions, which know their subjects by id. */
export function useForumNames(): ForumNames {
  const { allLegalAreas, allMainCategories, allTopics } = useMainCategoriesAndTopics();
  return useMemo(
    () => ({
      legalFields: namesOf(allMainCategories, ({ mainCategory }) => mainCategory),
      subfields: namesOf(allLegalAreas, ({ legalAreaName }) => legalAreaName),
      topics: namesOf(allTopics, ({ topicName }) => topicName),
    }),
    [allLegalAreas, allMainCategories, allTopics],
  );
}

function namesOf<Subject extends { id?: string | null }>(
  subjects: readonly Subject[],
  nameOf: (subject: Subject) => string | null | undefined,
) {
  return new Map(
    subjects.flatMap((subject) => {
      const name = nameOf(subject)?.trim();
      return subject.id && name ? [[subject.id, name] as const] : [];
    }),
  );
}

/** As menus offer them. */
export function subjectOptions(names: ReadonlyMap<string, string>) {
  return [...names]
    .map(([value, label]) => ({ value, label }))
    .toSorted((a, b) => compareNumbered(a.label, b.label));
}
