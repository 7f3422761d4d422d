/*
 * Runs a unit test from opening to closing and ties three things together: the browser history,
 * which decides whether the test is open, the overlay store, which holds the current run, and the
 * recorded progress, from which the summary is computed. Opening fills the store and then pushes a
 * history entry. Closing only steps back, and the effect that watches the history does the
 * cleaning up, so the back button and the close button take the same path.
 */
import type { GamesProgressEntry } from '@veltrana/shared/cases/progress';
import type { Case } from '@veltrana/shared/library/records';
import { type RefObject, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';

import { trackProductEvent } from '@/lib/analytics/productAnalytics';
import { invalidateQueries } from '@/lib/api/invalidateQueries';
import { useGamesProgress } from '@/lib/cases/CaseProgressSource';
import { useInsertLearningPathUnitCompletion } from '@/lib/learning-paths/mutations';
import type { UnitTestProgressState } from '@/lib/learning-paths/unitProgress';
import {
  getUnitTestGames,
  shouldRepairUnitCompletion,
  summarizeUnitTestGames,
  type UnitTestFlowMode,
} from '@/lib/learning-paths/unitTest';
import { useFullscreenModeStore } from '@/stores/fullscreenMode.store';
import { useUnitTestOverlayStore } from '@/stores/unitTestOverlay.store';

import { keepScrollPositions } from './keepScrollPositions';
import { resetWrongGames } from './resetWrongGames';
import { useOpenUnitTestId, useUnitTestEntry } from './unitTestEntry';

type UnitTestProps = {
  unitTest: Case;
  progressState: UnitTestProgressState;
  isLastUnit: boolean;
  learningPathId: string;
  unitId: string | null | undefined;
  unitTitle: string;
  /** Where the test stands on the page. */
  block: RefObject<Element | null>;
};

/** A test with how it was played so far, and the ways into it and out of it. */
export function useUnitTest({
  unitTest,
  progressState,
  isLastUnit,
  learningPathId,
  unitId,
  unitTitle,
  block,
}: UnitTestProps) {
  const testId = unitTest.id ?? '';
  const games = useMemo(() => getUnitTestGames(unitTest, unitTitle), [unitTest, unitTitle]);
  const isOpen = useOpenUnitTestId() === testId;
  const query = useGamesProgress(
    { queryType: 'byCaseId', caseId: testId },
    // No question goes away because somebody came back to the window and the answers so far didn't.
    { enabled: progressState !== 'upcoming', ...(isOpen && { staleTime: Infinity }) },
  );
  const summary = useMemo(
    () => summarizeUnitTestGames(games, query.data ?? games.map(({ id }) => ({ gameId: id, results: [] }))),
    [games, query.data],
  );
  const [hasNothingWrong, setHasNothingWrong] = useState(false);
  const { mutate: completeUnit } = useInsertLearningPathUnitCompletion();
  const complete = () => completeUnit({ learningPathId, learningPathUnitTestId: testId });

  const entry = useUnitTestEntry(learningPathId);
  // Set on opening, so it is still undefined when a reload brought the test back.
  const restoreScroll = useRef<() => void>(undefined);

  function repairCompletion(progress: GamesProgressEntry[] | undefined) {
    if (shouldRepairUnitCompletion(games, progress, progressState)) complete();
  }

  // Starts a run from the current summary. An unfinished test with currentGameIndex 2 resumes at
  // 2, while a completed one and a wrong-only run start at 0.
  function beginRun(mode: UnitTestFlowMode) {
    const { currentGameIndex, incorrectCompletedGameIds, incorrectCompletedGames } = summary;
    if (mode === 'wrong-only') resetWrongGames(incorrectCompletedGames, testId);
    useUnitTestOverlayStore.getState().openOverlay({
      backendCurrentGameIndex: currentGameIndex,
      games,
      isLastUnit,
      learningPathId,
      mode,
      restoredGameIndex: mode === 'wrong-only' || progressState === 'completed' ? 0 : currentGameIndex,
      wrongOnlyGameIds: incorrectCompletedGameIds,
    });
  }

  // The scroll positions are read before the full window can change the layout. The run begins
  // before the history entry is pushed: otherwise follow would find the store closed and start a
  // normal run in place of a wrong-only one.
  function open(mode: UnitTestFlowMode) {
    setHasNothingWrong(false);
    restoreScroll.current = keepScrollPositions(block.current);
    useFullscreenModeStore.getState().setFullscreenMode(true);
    beginRun(mode);
    entry.push(testId);
  }

  function openTest() {
    if (progressState !== 'completed')
      trackProductEvent({
        eventName: 'learning_action_started',
        contentType: 'learning_path_test',
        contentId: testId,
        learningPathId,
      });
    repairCompletion(query.data);
    open('normal');
  }

  function openWrongOnly() {
    if (summary.incorrectCompletedGamesCount > 0) open('wrong-only');
    else setHasNothingWrong(true);
  }

  /** From the end of a run. With everything right there is nothing to do. */
  function solveWrongAgain() {
    // The overlay stays open and only its run changes, so no history entry is added.
    resetWrongGames(summary.incorrectCompletedGames, testId);
    useUnitTestOverlayStore.getState().enterWrongOnlyMode({
      backendCurrentGameIndex: summary.currentGameIndex,
      games,
      wrongOnlyGameIds: summary.incorrectCompletedGameIds,
    });
  }

  async function finish() {
    leaveFullWindow();
    // After a link to another page, naming the unit would alter the address of that page, and the
    // scroll position would be restored there. The frame's delay lets the page be laid out without
    // the overlay first.
    if (entry.isOnPage()) {
      if (unitId) entry.nameUnit(unitId);
      requestAnimationFrame(() => restoreScroll.current?.());
    }
    // The decision to repair needs the answers given in this run, so they are fetched before it,
    // and the overviews are refreshed last.
    const { data } = await query.refetch();
    repairCompletion(data);
    await invalidateQueries.invalidateAllLearningPathsProgressForOverview();
    await invalidateQueries.invalidateCaseProgress({ caseId: testId });
    await invalidateQueries.invalidateCasesProgress();
  }

  /** Going back takes a moment, in which a second press would leave the page, too. */
  const isClosing = useRef(false);
  // A ref blocks the second press even before a render. It is released once follow sees the test
  // open or closed.
  function close() {
    if (isClosing.current) return;
    isClosing.current = true;
    entry.leave();
  }

  // The history says whether the test is open: back closes it, and after a reload it is there again.
  const wasOpen = useRef(false);
  // The comparison keeps the first mount of a closed test from running finish. A store that is
  // closed while the history says open means a reload or a step forward, so a run has to be
  // started here.
  const follow = useEffectEvent(() => {
    if (isOpen === wasOpen.current) return;
    wasOpen.current = isOpen;
    isClosing.current = false;
    if (!isOpen) void finish();
    else if (useUnitTestOverlayStore.getState().overlayState === 'closed') {
      useFullscreenModeStore.getState().setFullscreenMode(true);
      beginRun('normal');
    }
  });
  useEffect(() => follow(), [isOpen]);
  // If the page goes away with the test still open, follow no longer runs, and full-window mode
  // would stay on.
  useEffect(
    () => () => {
      if (wasOpen.current) leaveFullWindow();
    },
    [],
  );

  // Nobody can say where to go on before the answers so far are known.
  const hasProgress = query.data !== undefined;
  const isWaiting = useRef(false);
  const followProgress = useEffectEvent(() => {
    const { setActive, setError, setLoading } = useUnitTestOverlayStore.getState();
    if (query.isError) setError();
    else if (query.isLoading) {
      isWaiting.current = true;
      setLoading();
    } else {
      // A run begun while the answers were loading was based on empty results, so it is started
      // again from the real ones.
      if (isWaiting.current) beginRun('normal');
      isWaiting.current = false;
      setActive();
    }
  });
  // It depends on whether there is progress, not on the data itself, so answers arriving during
  // play don't restart the run.
  useEffect(() => {
    if (isOpen) followProgress();
  }, [isOpen, hasProgress, query.isError, query.isLoading]);

  return {
    games,
    hasNothingWrong,
    isOpen,
    summary: hasProgress ? summary : undefined,
    currentGameIndex: summary.currentGameIndex,
    close,
    complete,
    openTest,
    openWrongOnly,
    retry: () => void query.refetch(),
    solveWrongAgain,
  };
}

function leaveFullWindow() {
  useFullscreenModeStore.getState().setFullscreenMode(false);
  useUnitTestOverlayStore.getState().closeOverlay();
}
