/*
 * Defines the mutation hooks for learning paths and, once a call has succeeded, patches cached
 * data so that the screen follows at once. Path changes end in `showProgress`, which merges a
 * partial record into the cached progress; answers and completions pass through `showTest` first,
 * which rewrites one test's entry. Marking the explanation as seen patches the user details
 * instead and names their query for invalidation.
 */
import type { LearningPathProgress, UnitTestReference } from '@veltrana/shared/learning-paths/records';

import { showInUserDetails } from '@/lib/account/showInUserDetails';
import { trackProductEvent } from '@/lib/analytics/productAnalytics';
import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

import { learningPathQueries } from './queries';

export const useSetLearningPathProgressMutation = createMutation(api.learningPath.setLearningPathProgress, {
  toast: { mode: 'silent' },
  // Replaces just the `progress` field; the merge keeps completions and early starts. The time
  // comes from the local clock.
  onSuccess: (_done, { learningPathId, progressState }) =>
    showProgress(learningPathId, () => ({ progress: { progressState, updatedAt: new Date() } })),
});

/** Opens a lesson before its turn. */
export const useStartUnitEarlyMutation = createMutation(api.learningPath.startLearningPathUnitEarly, {
  toast: { mode: 'silent' },
  // Appends without looking for an earlier entry. The page computation gathers the lesson ids in a
  // Set, so a repeated one makes no difference there.
  onSuccess: (_done, { learningPathId, learningPathUnitId }) =>
    showProgress(learningPathId, ({ unitEarlyStarts }) => ({
      unitEarlyStarts: [...unitEarlyStarts, { learningPathUnitId, createdAt: new Date() }],
    })),
});

/** Somebody answered a question of a unit test. */
export const useInsertLearningPathUnitProgress = createMutation(
  api.learningPath.insertLearningPathUnitProgress,
  { toast: { mode: 'silent' }, onSuccess: (_done, test) => showTest(test, null) },
);

/** The last question of the test is answered. */
export const useInsertLearningPathUnitCompletion = createMutation(
  api.learningPath.insertLearningPathUnitCompletion,
  {
    toast: { mode: 'silent' },
    // Runs on success, so a failed call neither finishes the test in the cache nor sends the
    // event.
    onSuccess(_done, test) {
      showTest(test, new Date());
      trackProductEvent({
        eventName: 'learning_action_completed',
        contentType: 'learning_path_test',
        contentId: test.learningPathUnitTestId,
        learningPathId: test.learningPathId,
      });
    },
  },
);

/** A finished test stays finished, also while its wrong answers are solved anew. */
function showTest({ learningPathId, learningPathUnitTestId }: UnitTestReference, completedAt: Date | null) {
  showProgress(learningPathId, ({ unitCompletions }) => {
    // The known date wins over the new one: null then a date gives the date, a date then null
    // keeps the date. The old entry is dropped by identity, so a first answer, with nothing known,
    // removes nothing and is simply appended.
    const known = unitCompletions.find((test) => test.learningPathUnitTestId === learningPathUnitTestId);
    const test = { learningPathUnitTestId, completedAt: known?.completedAt ?? completedAt };
    return { unitCompletions: [...unitCompletions.filter((other) => other !== known), test] };
  });
}

/** Until it is read again. */
function showProgress(
  learningPathId: string,
  change: (known: LearningPathProgress) => Partial<LearningPathProgress>,
) {
  queryClient.setQueryData(learningPathQueries.progress().queryKey, (paths) => {
    const known = paths?.[learningPathId] ?? NOT_STARTED;
    // While no progress is cached this returns undefined, and `setQueryData` then leaves the query
    // alone. Writing a single path there would look like the complete progress.
    return paths && { ...paths, [learningPathId]: { ...known, ...change(known) } };
  });
}

/**
 * Gives a path without a record the arrays that the changes spread. A test answered first
 * therefore leaves the cached path 'not-started' until the start itself is recorded.
 */
const NOT_STARTED: LearningPathProgress = {
  progress: { progressState: 'not-started', updatedAt: new Date(0) },
  unitCompletions: [],
  unitEarlyStarts: [],
};

export const useMarkLearningPathsExplanationAsSeen = createMutation(
  api.users.markLearningPathsExplanationAsSeen,
  {
    toast: { mode: 'silent' },
    onSuccess: () => showInUserDetails(() => ({ hasSeenLearningPathsExplanation: true })),
    invalidateQueries: [api.users.getUserDetails.queryKey()],
  },
);
