import { FIRST_STEPS_TASK_IDS, type FirstStepsTaskId } from '@veltrana/shared/guidance/firstSteps';
import { z } from 'zod';

import { USER_STORAGE_KEYS } from '@/lib/userData';
import { tabStorage } from '@/lib/webStorage';

import { createUserStore } from './userStore';

type FirstStepsHint = {
  /** Whose hints lead the way. */
  armedTaskId: FirstStepsTaskId | null;
  /** Indexes of its steps. */
  shownSteps: number[];
  /** Those to whose control the page has been scrolled. */
  scrolledSteps: number[];
};

/** Outlives a reload of the tab, but no other tab is led along. */
export const useFirstStepsHintStore = createUserStore<FirstStepsHint>(
  () => ({ armedTaskId: null, shownSteps: [], scrolledSteps: [] }),
  {
    name: USER_STORAGE_KEYS.firstStepsHint,
    version: 1,
    storage: tabStorage,
    keep: { armedTaskId: z.enum(FIRST_STEPS_TASK_IDS).nullable(), shownSteps: z.array(z.number()) },
  },
);

const { getState, reset, setState } = useFirstStepsHintStore;

const actions = {
  arm: (armedTaskId: FirstStepsTaskId) => setState({ armedTaskId, shownSteps: [], scrolledSteps: [] }),
  disarm: () => setState({ armedTaskId: null, shownSteps: [], scrolledSteps: [] }),
  markShown: (step: number) =>
    setState(({ shownSteps }) => ({ shownSteps: [...new Set([...shownSteps, step])] })),
  markScrolledToAnchor: (step: number) =>
    setState(({ scrolledSteps }) => ({ scrolledSteps: [...new Set([...scrolledSteps, step])] })),
};

export const getFirstStepsHintActions = () => actions;
export const resetFirstStepsHint = reset;
export const useArmedFirstStepsTaskId = () => useFirstStepsHintStore(({ armedTaskId }) => armedTaskId);
export const readArmedFirstStepsTaskId = () => getState().armedTaskId;
export const wasHintStepShown = (step: number) => getState().shownSteps.includes(step);
export const wasHintStepScrolledTo = (step: number) => getState().scrolledSteps.includes(step);
