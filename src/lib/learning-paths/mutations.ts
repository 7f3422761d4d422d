import type { LearningPathProgress } from '@veltrana/shared/learning-paths/records';

import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

import { learningPathQueries } from './queries';

export const useSetLearningPathProgressMutation = createMutation(api.learningPath.setLearningPathProgress, {
  toast: { mode: 'silent' },
  onSuccess: (_done, { learningPathId, progressState }) =>
    showProgress(learningPathId, () => ({ progress: { progressState, updatedAt: new Date() } })),
});

/** Opens a lesson before its turn. */
export const useStartUnitEarlyMutation = createMutation(api.learningPath.startLearningPathUnitEarly, {
  toast: { mode: 'silent' },
  onSuccess: (_done, { learningPathId, learningPathUnitId }) =>
    showProgress(learningPathId, ({ unitEarlyStarts }) => ({
      unitEarlyStarts: [...unitEarlyStarts, { learningPathUnitId, createdAt: new Date() }],
    })),
});

/** Until it is read again. */
function showProgress(
  learningPathId: string,
  change: (known: LearningPathProgress) => Partial<LearningPathProgress>,
) {
  queryClient.setQueryData(learningPathQueries.progress().queryKey, (paths) => {
    const known = paths?.[learningPathId] ?? NOT_STARTED;
    return paths && { ...paths, [learningPathId]: { ...known, ...change(known) } };
  });
}

const NOT_STARTED: LearningPathProgress = {
  progress: { progressState: 'not-started', updatedAt: new Date(0) },
  unitCompletions: [],
  unitEarlyStarts: [],
};

export const useMarkLearningPathsExplanationAsSeen = createMutation(
  api.users.markLearningPathsExplanationAsSeen,
  { toast: { mode: 'silent' }, invalidateQueries: [api.users.getUserDetails.queryKey()] },
);
