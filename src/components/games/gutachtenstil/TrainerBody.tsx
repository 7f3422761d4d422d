/*
 * Draws the part of the Gutachtenstil game where the answer stands, choosing what to show by the
 * one situation that the trainer hook works out. The answer form stays in sight from writing
 * through waiting to a failure, and is editable in the first of these alone. Once an evaluation is
 * there, the children that the parent passed in take its place. Presses on retry buttons go back
 * through the trainer's functions, so no game state is kept here. A small focus hook compares the
 * situation with the one before and moves the focus to the surrounding group when waiting ends.
 */
import { Button } from '@veltrana/design-system/button';
import { focusIfFree } from '@veltrana/design-system/focus-return';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { type ReactNode, type Ref, useEffect, useRef } from 'react';

import { Notice } from '@/components/page/Notice';
import { PageLoading } from '@/components/page/PageLoading';
import { retryOf } from '@/lib/api/loadable';

import { AnswerField } from './AnswerField';
import type { Trainer } from './useGutachtenstilTrainer';

type TrainerBodyProps = {
  trainer: Trainer;
  answerRef: Ref<HTMLTextAreaElement>;
  /** The evaluation, once it is there. */
  children: ReactNode;
};

/** Where the answer is written, waited for and judged. */
export function TrainerBody(props: TrainerBodyProps) {
  // The group takes this ref; its tabIndex of -1 lets a script focus it without making it a tab
  // stop.
  const body = useFocusAfterWaiting(props.trainer.situation);
  return (
    <div
      ref={body}
      role="group"
      aria-label="Antwort und Auswertung"
      tabIndex={-1}
      className="flex flex-col gap-5 outline-none"
    >
      <Situation {...props} />
    </div>
  );
}

function Situation({ trainer, answerRef, children }: TrainerBodyProps) {
  const { evaluation, invalidMessage, isReloading, reload, situation } = trainer;
  // Shared by two cases: beneath the form while the evaluation is pending, and alone once the game
  // has moved on to feedback.
  const evaluationMissing = (
    <Failure
      title="Die Auswertung konnte nicht geladen werden."
      retry="Erneut laden"
      {...retryOf(evaluation)}
    />
  );

  switch (situation) {
    case 'game-missing':
      return (
        <Failure
          title="Die Aufgabe konnte nicht geladen werden."
          retry="Erneut laden"
          isRetrying={isReloading}
          onRetry={reload}
        />
      );
    case 'game-loading':
      return <PageLoading />;
    case 'not-evaluable':
      return (
        <Notice variant="scarlet" title={invalidMessage?.title}>
          {invalidMessage?.text}
        </Notice>
      );
    // This is the one case that hands answerRef on, so the parent can reach the text field while
    // it can be written in.
    case 'writing':
      return <AnswerForm trainer={trainer} answerRef={answerRef} />;
    case 'waiting':
      return (
        <>
          <AnswerForm trainer={trainer} />
          <EvaluationPendingNotice />
        </>
      );
    // The retry sends trainer.answer, which here is the answer stored with the failed evaluation,
    // not a newer text that may be waiting unsaved.
    case 'failed':
      return (
        <>
          <AnswerForm trainer={trainer} />
          <Failure
            title="Die Auswertung ist fehlgeschlagen."
            retry="Erneut versuchen"
            isRetrying={trainer.isStarting}
            onRetry={() => trainer.start(trainer.answer)}
          />
        </>
      );
    case 'pending-missing':
      return (
        <>
          <AnswerForm trainer={trainer} />
          {evaluationMissing}
        </>
      );
    case 'evaluated':
      return children;
    case 'evaluation-missing':
      return evaluationMissing;
    case 'evaluation-loading':
      return <PageLoading label="Auswertung wird geladen" />;
  }
}

function AnswerForm({ trainer, answerRef }: Pick<TrainerBodyProps, 'trainer'> & Partial<TrainerBodyProps>) {
  // While the request to start is on its way the situation is still 'writing', so isStarting has
  // to lock the field as well.
  const isWriting = trainer.situation === 'writing';
  return (
    <AnswerField
      ref={answerRef}
      answer={trainer.answer}
      isWriting={isWriting}
      isDisabled={!isWriting || trainer.isStarting}
      onChange={trainer.write}
    />
  );
}

function EvaluationPendingNotice() {
  return (
    <div role="status" aria-busy className="flex flex-col gap-3">
      <p className="text-muted-foreground text-sm">
        Deine Antwort wird ausgewertet. Das dauert meist unter einer Minute.
      </p>
      <Skeleton className="h-16" />
      <Skeleton className="h-32" />
    </div>
  );
}

type FailureProps = { title: string; retry: string; isRetrying: boolean; onRetry: () => void };

function Failure({ title, retry, isRetrying, onRetry }: FailureProps) {
  return (
    <Notice
      variant="scarlet"
      title={title}
      actions={
        <Button type="button" variant="secondary" size="sm" loading={isRetrying} onClick={onRetry}>
          {retry}
        </Button>
      }
    />
  );
}

/** Whoever waited with the focus on the button, which is gone now, goes on at what came of it. */
function useFocusAfterWaiting(situation: Trainer['situation']) {
  const body = useRef<HTMLDivElement>(null);
  // Starts with the first situation, so a page opened on a finished evaluation does not pull the
  // focus.
  const previous = useRef(situation);

  useEffect(() => {
    // From 'waiting' to 'evaluated' or 'failed' this is true once; from 'writing' to 'waiting' it
    // is false.
    const isOver = previous.current === 'waiting' && situation !== 'waiting';
    if (isOver && body.current) focusIfFree(body.current);
    // Has to come after the comparison: set earlier, both sides would be equal and the focus would
    // never move.
    previous.current = situation;
  }, [situation]);

  return body;
}
