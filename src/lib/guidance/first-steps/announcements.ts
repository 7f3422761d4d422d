import {
  FIRST_STEPS_SECTION_IDS,
  type FirstStepsSectionId,
  type FirstStepsTaskId,
} from '@veltrana/shared/guidance/firstSteps';
import type { FirstStepsState } from '@veltrana/shared/guidance/firstStepsState';

import { getFirstStepsSectionProgress } from './progress';

export type FirstStepsAnnouncement = {
  sectionId: FirstStepsSectionId;
  taskId: FirstStepsTaskId;
  /** Of the section, with this task. */
  done: number;
  total: number;
  completesSection: boolean;
};

/** What there is to tell of tasks just done, in sections that the user has not closed. */
export function buildFirstStepsAnnouncements(
  newIds: readonly FirstStepsTaskId[],
  state: FirstStepsState,
): FirstStepsAnnouncement[] {
  const earlierState = {
    ...state,
    taskStatuses: state.taskStatuses.filter(({ taskId }) => !newIds.includes(taskId)),
  };

  return FIRST_STEPS_SECTION_IDS.flatMap((sectionId) => {
    const earlier = getFirstStepsSectionProgress(sectionId, earlierState);
    const { isClosed, isComplete, total } = getFirstStepsSectionProgress(sectionId, state);
    if (isClosed) return [];

    let { done } = earlier;
    const newlyDone = earlier.tasks.filter(({ id }) => newIds.includes(id));
    return newlyDone.map(({ id: taskId, status }, index) => {
      if (status === 'open') done++; // a skipped one was counted already
      const isLast = index === newlyDone.length - 1;
      return {
        sectionId,
        taskId,
        done,
        total,
        completesSection: isLast && isComplete && !earlier.isComplete,
      };
    });
  });
}
