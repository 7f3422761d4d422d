import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import type { GameResult } from '@veltrana/shared/cases/gameResults';

import { lineText } from '@/lib/content/lineText';

import { isSameAnswer } from './answerMatching';
import { type GameState, UNPLAYED } from './gameState';

/** Solutions, answers and marks lie by paragraph, whose path in the document names them, and there by gap. */
export type FillGapsGameState = GameState & {
  id: string;
  /** As editors wrote them, in the order of the text. */
  correctAnswers: readonly { path: string; correctAnswers: readonly string[] }[];
  /** A gap that nobody typed into has no answer. */
  userAnswers: readonly { path: string; answers: readonly (string | undefined)[] }[];
  answerResult: readonly { path: string; answersResult: readonly GapResult[] }[];
};

export type GapResult = 'correct' | 'incorrect' | null;

export function createFillGapsGameState(caseId: string, id: string): FillGapsGameState {
  return { ...UNPLAYED, caseId, id, correctAnswers: [], userAnswers: [], answerResult: [] };
}

/** A paragraph's text up to its first gap, and each gap with the text behind it. Brackets and full stops stay with it. */
export function splitAtGaps(paragraph: CaisyRichTextNode) {
  const [text = '', ...pieces] = lineText(paragraph).split(/([([„]*)\{\{(.*?)\}\}([^\s\p{L}\p{N}{]*)/u);
  const gaps = Array.from({ length: pieces.length / 4 }, (_, gap) => {
    const [before = '', solution = '', after = '', text = ''] = pieces.slice(gap * 4);
    return { before, solution, after, text };
  });
  return { text, gaps };
}

/** One gap may have several solutions. */
export function alternativesOf(solution: string) {
  return solution.split(';').map((alternative) => alternative.trim());
}

/** The list with a paragraph's entry changed, or added at the end. */
export function withEntryAt<Entry extends { path: string }>(entries: readonly Entry[], entry: Entry) {
  const isKnown = entries.some(({ path }) => path === entry.path);
  return isKnown ? entries.map((old) => (old.path === entry.path ? entry : old)) : [...entries, entry];
}

export function answersAt({ userAnswers }: FillGapsGameState, path: string) {
  return userAnswers.find((entry) => entry.path === path)?.answers ?? [];
}

export function withAnswer(game: FillGapsGameState, path: string, index: number, value: string) {
  const answers = Array.from({ length: Math.max(answersAt(game, path).length, index + 1) }, (_, gap) =>
    gap === index ? value : answersAt(game, path)[gap],
  );
  return { ...game, userAnswers: withEntryAt(game.userAnswers, { path, answers }) };
}

/** Solutions of all gaps in one sequence. */
export function allSolutions({ correctAnswers }: FillGapsGameState) {
  return correctAnswers.flatMap((entry) => entry.correctAnswers);
}

/** In the order of the text, as the solutions, whatever was filled in first. */
export function allAnswers(game: FillGapsGameState) {
  return game.correctAnswers.flatMap(({ path }) =>
    answersAt(game, path).filter((answer) => answer !== undefined),
  );
}

/** A blank counts as typed; it is judged like any other answer. */
export function areAllGapsFilled(game: FillGapsGameState) {
  return allAnswers(game).filter((answer) => answer !== '').length === allSolutions(game).length;
}

/** Judges one paragraph. A gap without a solution does not count. */
export function markAnswers(
  answers: readonly (string | undefined)[],
  solutions: readonly string[],
): GapResult[] {
  return answers.map((answer, index) => {
    const solution = solutions[index];
    if (answer === undefined || solution === undefined) return null;
    const isRight = alternativesOf(solution).some((alternative) => isSameAnswer(answer, alternative));
    return isRight ? 'correct' : 'incorrect';
  });
}

export function allMarks({ answerResult }: FillGapsGameState) {
  return answerResult.flatMap(({ answersResult }) => answersResult);
}

export function fillGapsResult(game: FillGapsGameState, correct: boolean): GameResult {
  return {
    gameType: 'FillGapsGame',
    correct,
    correctAnswers: allSolutions(game),
    userAnswers: allAnswers(game),
  };
}
