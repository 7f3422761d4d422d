import {
  buildStepSequence,
  findStepByOriginalIndex,
  resolveStartStep,
  type UnitTestFlowMode,
  type UnitTestStep,
} from '@/lib/learning-paths/unitTest';

import { createUserStore } from './userStore';

type UnitTestOverlayState = {
  overlayState: 'active' | 'closed' | 'completion' | 'error' | 'loading';
  /** All games, or only those that were answered wrongly. */
  flowMode: UnitTestFlowMode;
  stepSequence: readonly UnitTestStep[];
  currentFilteredIndex: number;
  currentGameId: string | null;
  /** How far one may go, raised as soon as a game is checked. */
  optimisticMaxAllowedOriginalIndex: number;
  hasShownConfetti: boolean;
  isLastUnit: boolean;
  learningPathId: string | null;
};

type WrongOnlyRun = {
  /** How far the backend says that somebody is. */
  backendCurrentGameIndex: number;
  games: readonly { id: string }[];
  wrongOnlyGameIds: readonly string[];
};

type Opening = WrongOnlyRun & {
  isLastUnit: boolean;
  learningPathId: string;
  mode: UnitTestFlowMode;
  restoredGameIndex: number;
};

type UnitTestOverlayVerbs = {
  openOverlay: (opening: Opening) => void;
  /** Changes nothing when there is no wrong answer. */
  enterWrongOnlyMode: (run: WrongOnlyRun) => void;
  goToNext: () => void;
  goToPrevious: () => void;
  optimisticallyAdvanceCurrentStep: () => void;
  setLoading: () => void;
  setActive: () => void;
  setError: () => void;
  closeOverlay: () => void;
};

export const UNIT_TEST_OVERLAY_INITIAL_STATE: UnitTestOverlayState = {
  overlayState: 'closed',
  flowMode: 'normal',
  stepSequence: [],
  currentFilteredIndex: 0,
  currentGameId: null,
  optimisticMaxAllowedOriginalIndex: 0,
  hasShownConfetti: false,
  isLastUnit: false,
  learningPathId: null,
};

/** The one test that is open. It covers the page, so there is never a second. */
export const useUnitTestOverlayStore = createUserStore<UnitTestOverlayState & UnitTestOverlayVerbs>(
  (set, get) => {
    const showStep = (step: UnitTestStep | undefined) =>
      set({ currentFilteredIndex: step?.filteredIndex ?? 0, currentGameId: step?.gameId ?? null });

    /** Once closed or completed, what a query tells comes too late. */
    function follow(overlayState: 'active' | 'error' | 'loading') {
      const { overlayState: current } = get();
      if (current !== 'closed' && current !== 'completion') set({ overlayState });
    }

    return {
      ...UNIT_TEST_OVERLAY_INITIAL_STATE,

      openOverlay({
        backendCurrentGameIndex,
        games,
        isLastUnit,
        learningPathId,
        mode,
        restoredGameIndex,
        wrongOnlyGameIds,
      }) {
        const stepSequence = buildStepSequence(games, mode, wrongOnlyGameIds);
        const start = resolveStartStep(backendCurrentGameIndex, restoredGameIndex, stepSequence);
        set({
          overlayState: 'active',
          flowMode: mode,
          stepSequence,
          optimisticMaxAllowedOriginalIndex: backendCurrentGameIndex,
          hasShownConfetti: false,
          learningPathId,
          isLastUnit,
        });
        showStep(findStepByOriginalIndex(start, stepSequence));
      },

      enterWrongOnlyMode({ backendCurrentGameIndex, games, wrongOnlyGameIds }) {
        const stepSequence = buildStepSequence(games, 'wrong-only', wrongOnlyGameIds);
        if (stepSequence.length === 0) return;
        set({
          overlayState: 'active',
          flowMode: 'wrong-only',
          stepSequence,
          optimisticMaxAllowedOriginalIndex: backendCurrentGameIndex,
          hasShownConfetti: false,
        });
        showStep(stepSequence[0]);
      },

      goToNext() {
        const { currentFilteredIndex, flowMode, stepSequence } = get();
        const next = stepSequence[currentFilteredIndex + 1];
        if (next) showStep(next);
        else if (flowMode === 'normal') set({ overlayState: 'completion', hasShownConfetti: true });
      },
      goToPrevious() {
        const previous = get().stepSequence[get().currentFilteredIndex - 1];
        if (previous) showStep(previous);
      },
      optimisticallyAdvanceCurrentStep() {
        const { currentFilteredIndex, optimisticMaxAllowedOriginalIndex, stepSequence } = get();
        const next = (stepSequence[currentFilteredIndex]?.originalIndex ?? -1) + 1;
        set({ optimisticMaxAllowedOriginalIndex: Math.max(next, optimisticMaxAllowedOriginalIndex) });
      },

      setLoading: () => follow('loading'),
      setActive: () => follow('active'),
      setError: () => follow('error'),
      closeOverlay: () => set(UNIT_TEST_OVERLAY_INITIAL_STATE),
    };
  },
);
