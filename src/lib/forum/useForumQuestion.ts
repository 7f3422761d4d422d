import { keepPreviousData, notifyManager, useQuery, useQueryClient } from '@tanstack/react-query';
import { idSchema } from '@veltrana/shared/common.validation';
import type { ForumAnswerParent, ForumAnswerSort } from '@veltrana/shared/forum/inputs';
import type { ForumAnswer, ForumQuestion } from '@veltrana/shared/forum/records';
import { useCallback, useState, useSyncExternalStore } from 'react';

import { useKeepForWriter } from '@/lib/replies';
import { hasUnsavedChanges } from '@/lib/unsavedChanges';

import { findListedQuestion } from './cache';
import { forumQueries } from './queries';

export function isValidQuestionId(questionId: string) {
  return idSchema.safeParse(questionId).success;
}

/** Null: there is none, or not for this reader. One that a list has shown is there at once. */
export function useForumQuestion(questionId: string) {
  const [select] = useState(keepQuestionForWriter);
  return useQuery({
    ...forumQueries.question(questionId),
    enabled: isValidQuestionId(questionId),
    initialData: () => findListedQuestion(questionId),
    initialDataUpdatedAt: 0,
    select,
  });
}

/** A question that is deleted meanwhile stays for whoever is writing on its page: their text would go with it. */
function keepQuestionForWriter() {
  let shown: ForumQuestion | null = null;
  return (question: ForumQuestion | null) => (shown = question ?? (hasUnsavedChanges() ? shown : null));
}

/** The question as its page has loaded it. Asks for nothing itself. */
export function useCachedForumQuestion(questionId: string | undefined) {
  const client = useQueryClient();
  const follow = useCallback(
    // Not at once: the cache may change while another component renders.
    (onChange: () => void) => client.getQueryCache().subscribe(notifyManager.batchCalls(onChange)),
    [client],
  );
  return useSyncExternalStore(follow, () =>
    questionId === undefined ? undefined : client.getQueryData(forumQueries.question(questionId).queryKey),
  );
}

type AnswersOptions = {
  enabled?: boolean | ((query: { state: { data?: readonly ForumAnswer[] } }) => boolean);
  /** The list in the order before stays, as a placeholder, until the new one has come. */
  keepPreviousSort?: boolean;
};

export function useForumAnswers(
  input: { parent: ForumAnswerParent; sortBy: ForumAnswerSort },
  { enabled = true, keepPreviousSort = false }: AnswersOptions = {},
) {
  const select = useKeepForWriter<ForumAnswer>();
  return useQuery({
    ...forumQueries.answers(input),
    enabled,
    placeholderData: keepPreviousSort ? keepPreviousData : undefined,
    select,
  });
}
