import type { FirstStepsSectionId, FirstStepsTaskId } from '@veltrana/shared/guidance/firstSteps';

import { sendFirstStepsUpdate } from '@/lib/guidance/first-steps/mutations';
import { readFirstStepsState } from '@/lib/guidance/first-steps/queries';
import { getSupportViewGrantId } from '@/lib/support-view/supportView.store';
import { browserStorage } from '@/lib/webStorage';

import { getAppTourActions, resetAppTourStore, startAppTourReplay } from './appTour.store';
import { getFirstStepsHintActions, resetFirstStepsHint } from './firstStepsHint.store';
import { createUserStore } from './userStore';

type FirstStepsPanel = {
  openSectionId: FirstStepsSectionId | null;
  openTaskId: FirstStepsTaskId | null;
  /** The one just left: its row takes the focus. */
  returnTaskId: FirstStepsTaskId | null;
  /** Shows the tasks of a section although all are done. */
  isListForced: boolean;
};

const CLOSED: FirstStepsPanel = {
  openSectionId: null,
  openTaskId: null,
  returnTaskId: null,
  isListForced: false,
};

/** Those whose panel was open: the platform may not have heard of it. */
type ShownSections = { shownSectionIds: readonly FirstStepsSectionId[] };

export const useFirstStepsPanelStore = createUserStore<FirstStepsPanel & ShownSections>(() => ({
  ...CLOSED,
  shownSectionIds: [],
}));

const { getState, reset, setState } = useFirstStepsPanelStore;

const actions = {
  openPanel: (openSectionId: FirstStepsSectionId) =>
    setState(({ shownSectionIds }) => ({
      ...CLOSED,
      openSectionId,
      shownSectionIds: [...shownSectionIds, openSectionId],
    })),
  closePanel: () => setState(CLOSED),
  openTask: (openTaskId: FirstStepsTaskId) => setState({ openTaskId, returnTaskId: null }),
  closeTask: () => setState(({ openTaskId }) => ({ returnTaskId: openTaskId, openTaskId: null })),
  showList: () => setState({ isListForced: true, returnTaskId: null }),
  /** From here on, hints lead the way. */
  startTask: (taskId: FirstStepsTaskId) => {
    setState(CLOSED);
    getFirstStepsHintActions().arm(taskId);
  },
  startTour: () => {
    setState(CLOSED);
    void startAppTourReplay();
  },
  /** The tour begins by itself, for somebody new. */
  autoStartTour: () => {
    setState(CLOSED);
    getAppTourActions().start(false);
  },
};

export const getFirstStepsPanelActions = () => actions;
export const readOpenFirstStepsSection = () => getState().openSectionId;
export const useOpenFirstStepsSection = () => useFirstStepsPanelStore(({ openSectionId }) => openSectionId);

/** For every way in which the user closes the panel: from then on, none opens by itself. */
export function dismissFirstStepsAutoPanel() {
  actions.closePanel();
  const isSupportView = getSupportViewGrantId() !== null;
  if (!isSupportView && readFirstStepsState()?.hasDismissedAutoPanel === false)
    sendFirstStepsUpdate({ type: 'dismissAutoPanel' });
}

type PanelOpener = (sectionId: FirstStepsSectionId) => void;
let opener: PanelOpener | undefined;

/** The one that can bring a section's panel onto the screen, wherever somebody is. */
export function registerFirstStepsPanelOpener(open: PanelOpener) {
  opener = open;
  return () => {
    if (opener === open) opener = undefined;
  };
}

/** Shows the first steps of a section, also from another page and after they were closed. */
export const requestFirstStepsPanel: PanelOpener = (sectionId) => opener?.(sectionId);

/** Forgets where somebody is in the first steps, in their hints and in the tour. @public */
export function resetFirstStepsClientState() {
  reset();
  resetAppTourStore();
  resetFirstStepsHint();
}

browserStorage.removeItem('veltrana:first-steps'); // of an earlier form of the first steps
