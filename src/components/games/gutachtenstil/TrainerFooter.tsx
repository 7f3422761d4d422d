/*
 * Offers the buttons that fit the trainer's situation: check, revise or solve anew. Changes that
 * lead back to writing are passed to writeAgain as a function, so the parent can apply them and
 * then move to the field. Whoever would lose unsaved text is asked first.
 */
import { Button } from '@veltrana/design-system/button';
import { GUTACHTENSTIL_ANSWER_MAX_LENGTH } from '@veltrana/shared/cases/gutachtenstil';
import { Check, Pencil, RotateCcw } from 'lucide-react';

import { askToConfirm } from '@/lib/askToConfirm';

import type { Trainer } from './useGutachtenstilTrainer';

type TrainerFooterProps = {
  trainer: Trainer;
  /** Changes the game so that an answer can be written, and goes there. */
  writeAgain: (change: () => void) => void;
};

/** While nothing can be done there is no footer. */
export function hasTrainerFooter(situation: Trainer['situation']) {
  // These four are the situations for which TrainerFooter returns null. They are asked about
  // beforehand, because an element that renders null is still truthy and would pass for a footer.
  return !['evaluation-loading', 'game-loading', 'game-missing', 'not-evaluable'].includes(situation);
}

export function TrainerFooter({ trainer, writeAgain }: TrainerFooterProps) {
  const { answer, editAgain, game, hasUnsavedAnswer, isStarting, reset, situation, start } = trainer;

  async function beginAnew() {
    // Without unsaved text the question is skipped; if it is declined, nothing changes.
    if (!hasUnsavedAnswer || (await askToConfirm(DISCARD_ANSWER))) writeAgain(reset);
  }
  const solveAnew = (
    <Button key="anew" type="button" variant="secondary" onClick={() => void beginAnew()}>
      <RotateCcw aria-hidden />
      Erneut lösen
    </Button>
  );

  switch (situation) {
    // An answer of blanks alone cannot be sent. Solving anew is offered here when an evaluated
    // answer is being revised.
    case 'writing':
      return (
        <>
          <Button
            key="check"
            type="button"
            disabled={answer.trim() === '' || answer.length > GUTACHTENSTIL_ANSWER_MAX_LENGTH}
            loading={isStarting}
            onClick={() => start(answer)}
          >
            <Check aria-hidden />
            Antwort prüfen
          </Button>
          {game.evaluatedAnswer !== null && solveAnew}
        </>
      );
    // Has the key of the button above, so React keeps that button and does not mount another.
    case 'waiting':
      return (
        <Button key="check" type="button" loading>
          <Check aria-hidden />
          Antwort prüfen
        </Button>
      );
    // No feedback came of this answer, so null goes along as the evaluated one.
    case 'failed':
    case 'pending-missing':
      return (
        <Button
          key="revise"
          type="button"
          variant="secondary"
          onClick={() => writeAgain(() => editAgain(answer, null))}
        >
          <Pencil aria-hidden />
          Antwort überarbeiten
        </Button>
      );
    // The answer goes along twice: as the new draft and as what was already evaluated.
    case 'evaluated':
      return (
        <>
          <Button key="revise" type="button" onClick={() => writeAgain(() => editAgain(answer, answer))}>
            <Pencil aria-hidden />
            Antwort überarbeiten
          </Button>
          {solveAnew}
        </>
      );
    // The evaluation could not be loaded, so there is no answer to revise.
    case 'evaluation-missing':
      return solveAnew;
    default:
      return null;
  }
}

const DISCARD_ANSWER = {
  title: 'Antwort verwerfen?',
  description: 'Das Textfeld wird geleert.',
  cancel: 'Abbrechen',
  confirm: 'Verwerfen',
};
