import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

export const useSetLearningPathProgressMutation = createMutation(api.learningPath.setLearningPathProgress, {
  toast: { mode: 'silent' },
});

/** Opens a lesson before its turn. */
export const useStartUnitEarlyMutation = createMutation(api.learningPath.startLearningPathUnitEarly, {
  toast: { mode: 'silent' },
});

export const useMarkLearningPathsExplanationAsSeen = createMutation(
  api.users.markLearningPathsExplanationAsSeen,
  { toast: { mode: 'silent' }, invalidateQueries: [api.users.getUserDetails.queryKey()] },
);
