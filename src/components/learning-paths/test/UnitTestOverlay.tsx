/*
 * Draws the full-window dialog in which a unit test is played. What is shown follows overlayState
 * in the shared overlay store: loading, error, the current question or the closing message.
 * Questions, summary and the ways out come from the useUnitTest result passed in as test, while
 * position and step order come from the store. Submitting a question advances the store at once,
 * which lets the footer go on before the recorded progress has caught up.
 */
import { Alert, AlertDescription } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogContent, DialogTitle } from '@veltrana/design-system/dialog';
import { Progress } from '@veltrana/design-system/progress';
import { Spinner } from '@veltrana/design-system/spinner';
import { ArrowLeft, ArrowRight, ClipboardList, PartyPopper, X } from 'lucide-react';
import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';

import { Notice } from '@/components/page/Notice';
import { PageEmpty } from '@/components/page/PageEmpty';
import { BREAKPOINTS, useIsMobile } from '@/hooks/use-mobile';
import { useConfetti } from '@/hooks/useConfetti';
import { useUnitTestOverlayStore } from '@/stores/unitTestOverlay.store';

import { UnitTestGame } from './UnitTestGame';
import type { useUnitTest } from './useUnitTest';

type UnitTestOverlayProps = { testId: string; test: ReturnType<typeof useUnitTest> };

/** A test takes the whole window, one question at a time. Only its button and going back close it. */
export function UnitTestOverlay({ testId, test }: UnitTestOverlayProps) {
  // After a reload the history already says that the test is open while the store has no run yet.
  // The dialog waits until both agree.
  const isClosed = useUnitTestOverlayStore(({ overlayState }) => overlayState === 'closed');
  const scrollArea = useRef<HTMLDivElement>(null);

  // Without preventDefault the dialog would pick the element to focus by itself. Focus on the
  // scroll area lets the arrow keys scroll the question right away, and preventScroll keeps the
  // page from jumping.
  function focusQuestion(event: Event) {
    event.preventDefault();
    scrollArea.current?.focus({ preventScroll: true });
  }

  // No handler writes the open state back. Closing means that test.close steps back in the
  // history, which turns isOpen false, so Escape and clicks outside are stopped before the dialog
  // reacts to them.
  return (
    <Dialog open={test.isOpen && !isClosed}>
      <DialogContent
        data-own-entry
        size="full"
        flush
        showClose={false}
        aria-describedby={undefined}
        className="bg-page inset-x-0 top-(--app-title-bar-height,0px) bottom-0 m-0 h-auto max-h-none w-full max-w-none gap-0 rounded-none pt-0"
        onOpenAutoFocus={focusQuestion}
        onEscapeKeyDown={(event) => event.preventDefault()}
        onInteractOutside={(event) => event.preventDefault()}
      >
        <OverlayHeader onClose={test.close} />
        <OverlayBody scrollArea={scrollArea} testId={testId} test={test} />
        <OverlayFooter currentGameIndex={test.currentGameIndex} />
      </DialogContent>
    </Dialog>
  );
}

/**
 * Counts within the steps of the run, not within the whole test. With three steps in a wrong-only
 * run and currentFilteredIndex 1, it reads "Falsche Testfragen (3)" and "Frage 2 von 3", and the
 * bar stands at 2 of 3.
 */
function OverlayHeader({ onClose }: { onClose: () => void }) {
  const { currentFilteredIndex, flowMode, overlayState, stepSequence } = useUnitTestOverlayStore();
  const count = stepSequence.length;
  const current = currentFilteredIndex + 1;

  return (
    <header className="flex flex-wrap items-center gap-x-4 gap-y-1 border-b px-4 pt-[calc(0.75rem+env(safe-area-inset-top,0px))] pb-3 lg:px-6">
      <DialogTitle className="min-w-0 flex-1">
        {flowMode === 'wrong-only' ? `Falsche Testfragen (${count})` : 'Testfragen'}
      </DialogTitle>
      {overlayState === 'active' && count > 0 && (
        <div className="flex items-center gap-3 max-sm:order-last max-sm:w-full">
          <span className="text-muted-foreground text-sm whitespace-nowrap tabular-nums">
            Frage {current} von {count}
          </span>
          <Progress
            size="sm"
            className="w-32 max-sm:w-full"
            aria-label="Fortschritt im Test"
            value={current}
            max={count}
          />
        </div>
      )}
      <Button
        type="button"
        variant="ghost"
        size="icon-sm"
        aria-label="Test schließen"
        className="-mr-2"
        onClick={onClose}
      >
        <X aria-hidden />
      </Button>
    </header>
  );
}

type OverlayBodyProps = UnitTestOverlayProps & { scrollArea: RefObject<HTMLDivElement | null> };

function OverlayBody({ scrollArea, testId, test }: OverlayBodyProps) {
  const { currentGameId, overlayState } = useUnitTestOverlayStore();
  // State and game id together name the view. A change from one question to the next counts as a
  // new view, and so does the step from the last question to the completion message, where the id
  // alone might stay the same.
  const shown = `${overlayState} ${currentGameId}`;
  const lastShown = useRef(shown);
  // A layout effect runs before the browser paints, so the new question never appears scrolled
  // down. The comparison with the last view skips the first run, in which focusQuestion takes care
  // of the focus, and any run in which nothing new is shown.
  useLayoutEffect(() => {
    if (lastShown.current === shown) return;
    lastShown.current = shown;
    scrollArea.current?.scrollTo({ top: 0 });
    scrollArea.current?.focus({ preventScroll: true }); // the button that led here may be gone, or closed
  }, [scrollArea, shown]);
  useConfettiOnce();

  // The tabIndex of -1 lets scripts focus the area without adding a stop for the Tab key. In the
  // completion view, the button for the wrong answers is left out only when their count is exactly
  // 0, so it also stands there while the summary is still undefined.
  return (
    <div
      ref={scrollArea}
      tabIndex={-1}
      className="min-h-0 flex-1 overflow-y-auto px-4 py-6 outline-none lg:px-6 lg:py-8"
    >
      <div className="mx-auto flex w-full max-w-[48rem] flex-col gap-6">
        {overlayState === 'loading' && (
          <p role="status" className="text-muted-foreground flex items-center justify-center gap-3 py-16">
            <Spinner aria-hidden />
            Test wird geladen...
          </p>
        )}
        {overlayState === 'error' && (
          <Notice
            variant="scarlet"
            actions={
              <div className="flex flex-wrap gap-2">
                <Button type="button" variant="secondary" size="sm" onClick={test.retry}>
                  Erneut versuchen
                </Button>
                <Button type="button" variant="subtle" size="sm" onClick={test.close}>
                  Schließen
                </Button>
              </div>
            }
          >
            Beim Laden des Tests ist ein Fehler aufgetreten.
          </Notice>
        )}
        {overlayState === 'active' && <CurrentGame testId={testId} test={test} />}
        {overlayState === 'completion' && (
          <Alert variant="clover">
            <PartyPopper aria-hidden />
            <h2 className="type-section-title col-start-2">Gut gemacht!</h2>
            <AlertDescription>
              <p>Du hast alle Aufgaben des Tests abgeschlossen! Du kannst den Test nun abschließen.</p>
              <div className="mt-1 flex flex-wrap gap-2">
                <Button type="button" variant="secondary" size="sm" onClick={test.close}>
                  Test schließen
                </Button>
                {test.summary?.incorrectCompletedGamesCount !== 0 && (
                  <Button type="button" variant="secondary" size="sm" onClick={test.solveWrongAgain}>
                    Falsche erneut lösen
                  </Button>
                )}
              </div>
            </AlertDescription>
          </Alert>
        )}
      </div>
    </div>
  );
}

/**
 * Fires when the flag in the store turns true, and also on mount if it is already set. The trigger
 * is a dependency too, so a single burst relies on useConfetti handing back the same function on
 * each render.
 */
function useConfettiOnce() {
  const hasShownConfetti = useUnitTestOverlayStore((state) => state.hasShownConfetti);
  const { triggerSuccessConfetti } = useConfetti();
  useEffect(() => {
    if (hasShownConfetti) triggerSuccessConfetti();
  }, [hasShownConfetti, triggerSuccessConfetti]);
}

function CurrentGame({ testId, test }: UnitTestOverlayProps) {
  const { currentFilteredIndex, currentGameId, isLastUnit, learningPathId, stepSequence } =
    useUnitTestOverlayStore();
  // An action is only called, not displayed, so it is read without a subscription.
  const { optimisticallyAdvanceCurrentStep } = useUnitTestOverlayStore.getState();
  const { games } = test;
  // This comes before the lookup: in an empty list no id would match, and the learner would face a
  // blank area with no way to finish.
  if (games.length === 0) return <EmptyTest test={test} />;

  const game = games.find(({ id }) => id === currentGameId);
  // The store may name an id that is not among these games, for instance none at all before a run
  // has begun.
  if (!game) return null;
  // The position is the index in the whole test, even when only some questions are played. If a
  // wrong-only run has steps with originalIndex 1 and 4, the second step passes position 4, to be
  // read against totalGamesCount, which is the full number of games.
  return (
    <UnitTestGame
      game={game}
      context={{
        currentLearningPathId: learningPathId ?? '',
        currentLearningPathUnitTestId: testId,
        isLastUnit,
        position: stepSequence[currentFilteredIndex]?.originalIndex ?? 0,
        totalGamesCount: games.length,
        onGameSubmitted: optimisticallyAdvanceCurrentStep,
      }}
    />
  );
}

/** Editors may still be at work on it. The lesson can be finished all the same. */
function EmptyTest({ test }: Pick<UnitTestOverlayProps, 'test'>) {
  // Without a question there is no submission that could complete the unit, so the completion is
  // sent from here before the test closes.
  function finish() {
    test.complete();
    test.close();
  }
  return (
    <PageEmpty
      icon={<ClipboardList />}
      title="Dieser Test hat gerade keine Fragen"
      actions={
        <Button type="button" onClick={finish}>
          Test abschließen
        </Button>
      }
    >
      Du kannst die Lektion trotzdem abschließen.
    </PageEmpty>
  );
}

/**
 * Going back is possible down to the first step. Going on is limited by how far the learner has
 * got, which is measured in original indices, whereas the steps themselves are walked by filtered
 * index.
 */
function OverlayFooter({ currentGameIndex }: { currentGameIndex: number }) {
  const {
    currentFilteredIndex,
    flowMode,
    goToNext,
    goToPrevious,
    optimisticMaxAllowedOriginalIndex,
    overlayState,
    stepSequence,
  } = useUnitTestOverlayStore();
  const isPhone = useIsMobile(BREAKPOINTS.PHONE);
  const step = stepSequence[currentFilteredIndex];
  if (overlayState !== 'active' || !step) return null;

  const isEndOfWrongOnly = flowMode === 'wrong-only' && currentFilteredIndex === stepSequence.length - 1;
  // The recorded index can lag behind a submission just made, so the larger one counts. With
  // currentGameIndex 2 and an optimistic index of 3, the step at 2 may go on and the step at 3 may
  // not.
  const maxAllowed = Math.max(currentGameIndex, optimisticMaxAllowedOriginalIndex);
  // The end of a wrong-only run needs its own check. With steps 1 and 4 and a limit of 6, the last
  // step would pass 4 < 6 although no step follows it.
  const canGoOn = step.originalIndex < maxAllowed && !isEndOfWrongOnly;
  const isFirst = currentFilteredIndex === 0;

  return (
    <footer
      data-slot="unit-test-dialog-footer" // toasts stand above it
      className="flex items-center justify-between gap-3 border-t px-4 pt-3 pb-[calc(0.75rem+var(--app-safe-area-bottom,env(safe-area-inset-bottom,0px)))] lg:px-6"
    >
      {isPhone ? (
        <Button
          type="button"
          variant="secondary"
          size="icon"
          aria-label="Vorherige Frage"
          disabled={isFirst}
          onClick={goToPrevious}
        >
          <ArrowLeft aria-hidden />
        </Button>
      ) : (
        <Button type="button" variant="secondary" disabled={isFirst} onClick={goToPrevious}>
          <ArrowLeft aria-hidden />
          Zurück
        </Button>
      )}
      <Button type="button" className="max-sm:flex-1" disabled={!canGoOn} onClick={goToNext}>
        {isPhone ? (isEndOfWrongOnly ? 'Letzte Frage' : 'Nächste Frage') : 'Weiter'}
        {!isPhone && <ArrowRight aria-hidden />}
      </Button>
    </footer>
  );
}
