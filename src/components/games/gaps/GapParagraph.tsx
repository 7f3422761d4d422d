/*
 * Renders a paragraph of rich text with input fields in its gaps and keeps them in step with the
 * game store. The paragraph splits its node into text and gaps, writes the solutions it finds into
 * the store under its path, and places a field at each gap. A field reads its answer, mark and
 * number from the store and sends typing back there, so neither component holds local state. The
 * game's id comes through context, as the paragraph takes just a node and a path.
 */
import type { RichTextNodeProps } from '@veltrana/caisy-rich-text-renderer';
import { Input } from '@veltrana/design-system/input';
import { createContext, Fragment, use, useLayoutEffect } from 'react';

import { allSolutions, answersAt, splitAtGaps } from '@/lib/cases/fillGapsGame';
import { useFillGapsGameStore } from '@/stores/fillGapsGame.store';

import { ItemStatusIcon } from '../kit/GameMarks';
import { GapNumberBadge } from './GapSolutionList';

/** The id of the game whose text is shown. */
export const GapGameContext = createContext('');

/** A paragraph with a field in place of each gap. It tells the game its solutions. */
export function RichtextOverwrite({ node, path }: Pick<RichTextNodeProps, 'node' | 'path'>) {
  const gameId = use(GapGameContext);
  const { text, gaps } = splitAtGaps(node);
  const solutions = gaps.map(({ solution }) => solution);
  const known = useFillGapsGameStore(
    ({ games }) => games[gameId]?.correctAnswers.find((entry) => entry.path === path)?.correctAnswers,
  );
  // Runs after every render, as it has no dependency list. The comparison ends the cycle: once the
  // store holds the same solutions, nothing is written and no further render follows from here.
  useLayoutEffect(() => {
    const isKnown = known?.length === solutions.length && known.every((text, gap) => text === solutions[gap]);
    // A paragraph without gaps stays silent unless the store has an entry for its path. With ['a']
    // stored and no gaps left, the empty list is written and replaces the old one.
    if (isKnown || (!known && solutions.length === 0)) return;
    useFillGapsGameStore.getState().updateCorrectAnswer({ gameId, innerContent: solutions, path });
  });
  // Stands below the hooks, which have to run in the same order on each render.
  if (!node.content?.length) return null;

  return (
    <p className={solutions.length > 0 ? 'leading-10' : undefined}>
      {text}
      {gaps.map(({ before, solution, after, text }, index) => (
        <Fragment key={index}>
          <span className="whitespace-nowrap">
            {before}
            <Gap path={path} index={index} solution={solution} />
            {after}
          </span>
          {text}
        </Fragment>
      ))}
    </p>
  );
}

/**
 * Lower bound for the field's width, in characters.
 */
const MIN_LENGTH = 6;

type GapProps = { path: string; index: number; solution: string };

function Gap({ path, index, solution }: GapProps) {
  const gameId = use(GapGameContext);
  // Each gap reads its own answer: a key redraws no other.
  const answer = useFillGapsGameStore(({ games }) => {
    const game = games[gameId];
    return game && answersAt(game, path)[index];
  });
  const mark = useFillGapsGameStore(
    ({ games }) => games[gameId]?.answerResult.find((entry) => entry.path === path)?.answersResult[index],
  );
  // A game that isn't in the store counts as checked too, since undefined differs from
  // 'inprogress'; its fields are read-only.
  const isChecked = useFillGapsGameStore(({ games }) => games[gameId]?.gameStatus !== 'inprogress');
  // Counts from one. Gaps with the same trimmed solution share the number of the first match, and
  // a solution that isn't found gives -1 + 1 = 0.
  const number = useFillGapsGameStore(({ games }) => {
    const game = games[gameId];
    return game ? allSolutions(game).findIndex((other) => other.trim() === solution.trim()) + 1 : 0;
  });
  // Sizes the field by the text before the first semicolon: "Kauf;Kaufvertrag" counts 4, is raised
  // to 6 and becomes 9ch wide.
  const firstAlternative = solution.split(';')[0] ?? '';

  return (
    <span className="inline-flex max-w-full items-center gap-1 align-middle">
      {isChecked && <GapNumberBadge number={number} />}
      <Input
        variant="inline"
        aria-label={`Lücke ${index + 1}`}
        autoComplete="off"
        autoCapitalize="off"
        spellCheck={false}
        value={answer ?? ''}
        readOnly={isChecked}
        aria-invalid={(isChecked && mark !== 'correct') || undefined}
        style={{ width: `${Math.max(firstAlternative.length, MIN_LENGTH) + 3}ch` }}
        onChange={({ target }) =>
          useFillGapsGameStore.getState().updateUserAnswer({ gameId, index, path, value: target.value })
        }
      />
      {isChecked && <ItemStatusIcon status={mark === 'correct' ? 'success' : 'error'} />}
    </span>
  );
}
