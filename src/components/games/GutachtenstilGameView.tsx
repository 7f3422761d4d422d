/*
 * Lays out the trainer for expert opinions: the exercise on top, the body for writing or reading
 * the evaluation below it, and a footer when the situation has one. The trainer hook supplies
 * situation, game state and evaluation, and the view mainly passes them on. An evaluation that is
 * shown brings its ratings with it, and all rating buttons lead to one dialog. Selection and
 * filter go to the store under the id of that evaluation.
 */
import type { GutachtenstilGame } from '@veltrana/shared/cases/games';
import { Info } from 'lucide-react';
import { memo, type ReactNode, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import { useGutachtenstilRatings } from '@/lib/cases/gutachtenstilEvaluations';
import { useGutachtenstilGameStore } from '@/stores/gutachtenstilGame.store';

import { EvaluationRatingDialog, type GameRatingRequest, RatingOf } from './gutachtenstil/EvaluationRating';
import { GutachtenstilEvaluationView } from './gutachtenstil/GutachtenstilEvaluationView';
import { TrainerBody } from './gutachtenstil/TrainerBody';
import { hasTrainerFooter, TrainerFooter } from './gutachtenstil/TrainerFooter';
import { useGutachtenstilTrainer } from './gutachtenstil/useGutachtenstilTrainer';
import { GameCard, positionInRuling } from './kit/GameCard';
import type { GameViewProps } from './kit/gameContext';
import { GameRichText } from './kit/GameRichText';

type GutachtenstilGameViewProps = GameViewProps & Omit<GutachtenstilGame, '__typename'>;

/** Write an expert opinion, and have it evaluated step by step. */
export function GutachtenstilGameView(props: GutachtenstilGameViewProps) {
  const { caseId, facts, helpNote, id, recentRulingCaseTest, solution, task, title } = props;
  const trainer = useGutachtenstilTrainer(props);
  const { evaluation, game, situation } = trainer;
  // Evaluation data may be at hand in another situation too, for example while the answer is
  // revised. Rating button, evaluation and dialog all hang on this one value, so they come and go
  // together.
  const shown = situation === 'evaluated' ? evaluation.data : undefined;
  // Without a shown evaluation there is no id to ask for, and null is passed. The hook itself has
  // to be called at every render.
  const { data: ratings } = useGutachtenstilRatings(shown?.id ?? null);
  // Kept apart from `isRating`: closing the dialog only lowers that flag, and the request stays
  // until the next one replaces it.
  const [ratingRequest, setRatingRequest] = useState<GameRatingRequest | null>(null);
  const [isRating, setIsRating] = useState(false);
  const answerField = useRef<HTMLTextAreaElement>(null);
  // Takes the actions without subscribing to the store. What changes reaches this view through the
  // trainer.
  const { selectSegment, setFilter } = useGutachtenstilGameStore.getState();

  function rate(request: GameRatingRequest) {
    setRatingRequest(request);
    setIsRating(true);
  }

  // Runs a change that brings the answer field back, then puts the cursor there.
  function writeAgain(change: () => void) {
    // React would otherwise render only after this handler, and a field that the change brings
    // back would not be in the ref yet. Nothing would get the focus then.
    flushSync(change);
    answerField.current?.focus(); // the button that was pressed is gone
  }

  return (
    <GameCard
      title={'Gutachtenstil\u00ADtrainer'} // too long for the head of a phone's card
      position={positionInRuling(recentRulingCaseTest)}
      action={
        shown && (
          <RatingOf
            target="overall"
            caption="Gesamt"
            subject="Auswertung insgesamt"
            dialogSubject="Die Auswertung insgesamt"
            ratings={ratings}
            onRate={rate}
          />
        )
      }
      footer={hasTrainerFooter(situation) && <TrainerFooter trainer={trainer} writeAgain={writeAgain} />}
    >
      <Exercise title={title} facts={facts} task={task} helpNote={helpNote} />
      <TrainerBody trainer={trainer} answerRef={answerField}>
        {shown && (
          <GutachtenstilEvaluationView
            evaluation={shown}
            activeSegmentId={game.activeSegmentId}
            filter={game.filter}
            onFilterChange={(filter) => setFilter(caseId, id, shown.id, filter)}
            onSegmentSelect={(segmentId) => selectSegment(caseId, id, shown.id, segmentId)}
            ratings={ratings}
            onRate={rate}
            solution={solution}
          />
        )}
      </TrainerBody>
      {shown && (
        <EvaluationRatingDialog
          evaluationId={shown.id}
          open={isRating}
          onClose={() => setIsRating(false)}
          request={ratingRequest}
        />
      )}
    </GameCard>
  );
}

type ExerciseProps = Pick<GutachtenstilGame, 'facts' | 'helpNote' | 'task' | 'title'>;

/** What is to be done. It stays as it is while somebody types. */
const Exercise = memo(function Exercise({ facts, helpNote, task, title }: ExerciseProps) {
  // memo compares the props by identity, so this holds only while `facts` and `helpNote` stay the
  // same objects. Facts without content get no heading, and the note is shown even when there is
  // no task.
  return (
    <>
      {title && <h4 className="text-lg font-medium">{title}</h4>}
      {Boolean(facts?.json?.content?.length) && (
        <ExerciseSection title="Sachverhalt">
          <GameRichText data={facts} />
        </ExerciseSection>
      )}
      {task ? (
        <ExerciseSection title="Aufgabe">
          <p className="max-w-[36rem]">{task}</p>
          <ExerciseNote helpNote={helpNote} />
        </ExerciseSection>
      ) : (
        <ExerciseNote helpNote={helpNote} />
      )}
    </>
  );
});

function ExerciseSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <div className="flex flex-col gap-2">
      <h4 className="text-muted-foreground text-sm font-medium">{title}</h4>
      {children}
    </div>
  );
}

function ExerciseNote({ helpNote }: Pick<ExerciseProps, 'helpNote'>) {
  // Without a document the icon would stand there alone.
  if (!helpNote?.json) return null;
  return (
    <div className="text-muted-foreground flex items-start gap-2 text-sm">
      <Info aria-hidden className="mt-0.5 size-4 shrink-0" />
      <GameRichText data={helpNote} className="text-sm text-inherit" />
    </div>
  );
}
