/*
 * Joins listed cases and articles with a person's progress and with the ids of what was read or
 * seen, so that lists can be filtered by it. Cases take their stored state through a map by case
 * id, and articles are looked up in two sets. Both come out as copies with a main category and
 * with whole filter options, taken from the option lists at the top, in place of bare values.
 */
import type { CaseProgressEntry, CaseProgressState } from '@veltrana/shared/cases/progress';
import { mainCategoryNameOf } from '@veltrana/shared/library/mainCategory';
import type { ListedArticle, ListedCase } from '@veltrana/shared/library/records';

import type { LibraryStatus } from './kinds';

type FilterOption<Value extends string> = { label: string; value: Value };

export const CASE_STATUS_FILTER_OPTIONS: readonly FilterOption<LibraryStatus>[] = [
  { value: 'open', label: 'Offen' },
  { value: 'in-progress', label: 'In Bearbeitung' },
  { value: 'completed', label: 'Abgeschlossen' },
];

export const READ_FILTER_OPTIONS: readonly FilterOption<'read' | 'unread'>[] = [
  { value: 'unread', label: 'Ungelesen' },
  { value: 'read', label: 'Gelesen' },
];

export const SEEN_FILTER_OPTIONS: readonly FilterOption<'not-seen' | 'seen'>[] = [
  { value: 'not-seen', label: 'Nicht gesehen' },
  { value: 'seen', label: 'Gesehen' },
];

/**
 * Derived from what the functions return, so a field added or dropped there changes these types as
 * well.
 */
export type CaseWithProgress = ReturnType<typeof withCaseProgressFilterable>[number];
export type ArticleWithReadState = ReturnType<typeof withArticleReadFilterable>[number];

/** The five steps of a case, as the library tells them apart. */
export function toLibraryStatus(state: CaseProgressState | null | undefined): LibraryStatus {
  switch (state) {
    case 'completing-tests':
    case 'solving-case':
      return 'in-progress';
    case 'completed':
    case 'completed-solution-skipped':
      return 'completed';
    // Takes in null, undefined and "not-started", but also a state that is added later and not
    // listed above: it would count as open without a compile error.
    default:
      return 'open';
  }
}

export function articleStatusOf({
  hasRead,
  wasSeen,
}: Pick<ArticleWithReadState, 'hasRead' | 'wasSeen'>): LibraryStatus {
  // Having read outweighs having seen: an article with hasRead true and wasSeen false is still
  // completed.
  if (hasRead) return 'completed';
  return wasSeen ? 'in-progress' : 'open';
}

export function withCaseProgressFilterable(
  cases: readonly ListedCase[],
  progress: readonly CaseProgressEntry[] = [],
) {
  const stateOf = firstByKey(progress, ({ caseId }) => caseId);

  return cases.map((lawCase) => {
    const { id } = lawCase;
    // One case without an id makes the whole call fail, not just its own row; below this check the
    // id is known to be a non-empty string.
    if (!id) throw new Error('Case ID is required');
    const progressStateBackend = stateOf.get(id)?.progressState ?? 'not-started';
    return {
      ...lawCase,
      id,
      mainCategory: mainCategoryNameOf(lawCase),
      progressStateBackend,
      progressStateFilterable: optionOf(CASE_STATUS_FILTER_OPTIONS, toLibraryStatus(progressStateBackend)),
    };
  });
}

export function withArticleReadFilterable(
  articles: readonly ListedArticle[],
  readIds: readonly string[] = [],
  seenIds: readonly string[] = [],
) {
  // Built once for the whole list, so that each article costs two set lookups instead of two
  // searches through arrays.
  const read = new Set(readIds);
  const seen = new Set(seenIds);
  return articles.map((article) => withReadState(article, read, seen));
}

/** For a single one among many, when the ids are sorted already. */
export function withReadState(article: ListedArticle, read: ReadonlySet<string>, seen: ReadonlySet<string>) {
  // Unlike a case, an article without an id doesn't throw here.
  const hasRead = read.has(article.id ?? '');
  const wasSeen = seen.has(article.id ?? '');
  return {
    ...article,
    mainCategory: mainCategoryNameOf(article),
    hasRead,
    hasReadFilterable: optionOf(READ_FILTER_OPTIONS, hasRead ? 'read' : 'unread'),
    wasSeen,
    wasSeenFilterable: optionOf(SEEN_FILTER_OPTIONS, wasSeen ? 'seen' : 'not-seen'),
  };
}

/** Where a key occurs twice, the earlier entry counts. */
export function firstByKey<Entry>(entries: readonly Entry[], keyOf: (entry: Entry) => string) {
  const byKey = new Map<string, Entry>();
  // Map.set would overwrite, hence the check: of the keys a, b, a the third entry is dropped and
  // the first stays.
  for (const entry of entries) if (!byKey.has(keyOf(entry))) byKey.set(keyOf(entry), entry);
  return byKey;
}

function optionOf<Value extends string>(options: readonly FilterOption<Value>[], value: Value) {
  // The "!" holds only as long as each option list covers its whole value type, which the compiler
  // doesn't check; a value without an option would come out as undefined.
  return options.find((option) => option.value === value)!;
}
