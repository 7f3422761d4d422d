import { useCallback } from 'react';

import { useAllTopics, useForumNames } from '@/lib/forum/subjects';

import type { KeepKnownTopics } from './askQuestionForm';

/** Until the topics have come, nobody can say which ids are outdated. */
export function useKnownTopics(): KeepKnownTopics {
  const { isSuccess } = useAllTopics();
  const { topics } = useForumNames();
  return useCallback(
    (topicsIds) => topicsIds.filter((id) => !isSuccess || topics.has(id)),
    [isSuccess, topics],
  );
}
