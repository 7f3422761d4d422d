import { useCallback, useMemo } from 'react';

import { useAllTopics } from '@/lib/forum/subjects';

import { type KeepKnownTopics, topicOptions } from './askQuestionForm';

/** The topics to choose from. Until they have come, nobody can say which ids are outdated. */
export function useKnownTopics() {
  const { data: topics, isSuccess } = useAllTopics();
  const options = useMemo(() => topicOptions(topics ?? []), [topics]);
  const known = useMemo(() => new Set(options.map(({ value }) => value)), [options]);
  const keepKnownTopics: KeepKnownTopics = useCallback(
    (topicsIds) => topicsIds.filter((id) => !isSuccess || known.has(id)),
    [isSuccess, known],
  );
  return { options, keepKnownTopics };
}
