/*
 * Shows the options of a choice question as rows to tick, and judges them when the learner checks.
 * Options and question type are derived from the props at each render, while ticks and outcome
 * live in the store under the game's id. Ticking goes through the store and comes back as new
 * state. A check compares that state with the options, writes win or lose, and then submits the
 * result. Each row derives its look from tick, correctness and progress.
 */
import { Checkbox } from '@veltrana/design-system/checkbox';
import { Spinner } from '@veltrana/design-system/spinner';
import { classVariants } from '@veltrana/design-system/utils';
import type { CardSelectionGame, GameOption } from '@veltrana/shared/cases/games';
import { useLayoutEffect } from 'react';

import { readGameOptions } from '@/lib/cases/gameOptions';
import {
  choiceResultOf,
  isSelectionRight,
  questionTypeOf,
  selectionResult,
} from '@/lib/cases/selectionCardGame';
import { useSelectionCardGameStore } from '@/stores/selectionCardGame.store';

import { CheckedGame } from './kit/CheckedGame';
import type { GameViewProps } from './kit/gameContext';
import { ChoiceResultBadge, GameLegend } from './kit/GameMarks';
import { useGameSubmission } from './kit/useGameSubmission';

type SelectionCardGameViewProps = GameViewProps & Omit<CardSelectionGame, '__typename'>;

/** Tick what applies. */
export function SelectionCardGameView(props: SelectionCardGameViewProps) {
  const { caseId, id } = props;
  const options = readGameOptions(props.game);
  const questionType = questionTypeOf(options);
  const game = useSelectionCardGameStore(({ games }) => games[id]);
  const { autoSolveGame, getGameState, toggleAnswer, updateGameState } = useSelectionCardGameStore.getState();
  const submitGame = useGameSubmission(props);
  // Runs after every render, so state that was removed meanwhile is created again. The question
  // type goes along because ticks made under another type may no longer fit. `void` drops the
  // returned state: React takes what an effect returns for its cleanup.
  useLayoutEffect(() => void getGameState(caseId, id, questionType));
  if (!game) return null;

  const isInProgress = game.gameStatus === 'inprogress';

  function submit() {
    if (!game) return;
    // Judged on the state of the last render. The same `game` and options build the submitted
    // result, so both speak of the same ticks.
    const isRight = isSelectionRight(game, options);
    updateGameState(id, {
      gameStatus: isRight ? 'win' : 'lose',
      gameSubmitted: true,
      resultMessage: isRight ? 'Richtige Antwort' : 'Falsche Antwort',
    });
    submitGame({ gameResult: selectionResult(game, options), wasSolvedCorrectly: isRight });
  }

  return (
    <CheckedGame
      {...props}
      title={questionType === 'multiPunch' ? 'Multiple Choice' : 'Single Choice'}
      game={game}
      canSubmit={game.checkedAnswersIds.length > 0}
      onSubmit={submit}
      onReset={() =>
        updateGameState(id, {
          checkedAnswersIds: [],
          gameStatus: 'inprogress',
          resetCounter: game.resetCounter + 1,
          resultMessage: '',
        })
      }
      onAutoSolve={() => autoSolveGame(id, options)}
    >
      {!isInProgress && <GameLegend look="badge" items={LEGEND} />}
      {options.length === 0 ? (
        <Spinner className="size-6 self-center" />
      ) : (
        <div className="flex flex-col gap-2">
          {options.map((option) => (
            <OptionRow
              key={`${option.id}-${game.resetCounter}`}
              id={`selection-game-${id}-${option.id}`}
              option={option}
              isTicked={game.checkedAnswersIds.includes(option.id)}
              isInProgress={isInProgress}
              onToggle={() => toggleAnswer(option.id, id)}
            />
          ))}
        </div>
      )}
    </CheckedGame>
  );
}

/**
 * The third entry covers what a learner overlooked: a right option without a tick is marked as
 * well.
 */
const LEGEND = [
  { label: 'Richtige Antwort gewählt', result: 'right' },
  { label: 'Falsche Antwort gewählt', result: 'wrong' },
  { label: 'Richtige Antwort nicht gewählt', result: 'missed' },
] as const;

type OptionRowProps = {
  /**
   * Joins label and checkbox. It contains the game's id as well as the option's, so that two games
   * on a page don't share one.
   */
  id: string;
  option: GameOption;
  isTicked: boolean;
  isInProgress: boolean;
  onToggle: () => void;
};

function OptionRow({ id, option, isTicked, isInProgress, onToggle }: OptionRowProps) {
  // No verdict before the check, or the colours would give the answer away.
  const result = isInProgress ? undefined : choiceResultOf(isTicked, option.correctAnswer);
  // A verdict decides the look if there is one. Take B as the right option and a tick at C: C
  // becomes "wrong" and B "missed". A, neither ticked nor right, has no verdict to show and falls
  // to "checked", which is plain. During the game only the tick counts.
  const look = result ?? (isInProgress ? (isTicked ? 'ticked' : 'open') : 'checked');
  // The badge lies inside the label and so becomes part of the checkbox's name: a missed B is read
  // as "B Nicht gewählt".
  return (
    <label htmlFor={id} className={optionRow({ look })}>
      <Checkbox id={id} checked={isTicked} disabled={!isInProgress} onCheckedChange={onToggle} />
      <span className="min-w-0 flex-1 wrap-break-word hyphens-auto">{option.label}</span>
      {result && <ChoiceResultBadge result={result} />}
    </label>
  );
}

/**
 * "wrong" and "missed" look alike, so only the badge tells them apart. The looks after the check
 * have neither pointer nor hover, as the checkbox is disabled by then.
 */
const optionRow = classVariants(
  'flex min-h-11 items-center gap-3 rounded-lg border px-4 py-2.5 transition-colors',
  {
    variants: {
      look: {
        open: 'cursor-pointer hover:bg-card-hover active:bg-card-active',
        ticked: 'cursor-pointer border-primary hover:bg-card-hover active:bg-card-active',
        checked: '',
        right: 'border-clover/40 bg-clover-soft',
        wrong: 'border-scarlet/40 bg-scarlet-soft',
        missed: 'border-scarlet/40 bg-scarlet-soft',
      },
    },
  },
);
