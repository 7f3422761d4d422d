/*
 * Plays several kinds of games through EmbeddedGame and checks both what is on the screen and what
 * would be stored. Progress is written to a mock, while the rest of the progress source is the
 * usual one. The entries below are small games that tests use as they are or spread into broken
 * variants. Mock and user data are cleared before each test, because ticks and answers would
 * otherwise outlive the unmounted game.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { cleanup, render, screen, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import type { GameEntry } from '@veltrana/shared/cases/games';
import type { GameProgressInput } from '@veltrana/shared/cases/progress';
import { beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { CaseProgressSourceProvider } from '@/lib/cases/CaseProgressSource';
import { resetCaseGames } from '@/lib/cases/resetCaseGames';
import { serverCaseProgressSource } from '@/lib/cases/serverCaseProgress';
import { clearUserData } from '@/lib/userData';

import { EmbeddedGame } from './EmbeddedGame';

const stored = vi.fn<(input: GameProgressInput) => void>();
const source = {
  ...serverCaseProgressSource,
  // Only writing is replaced. The cast is needed because a bare `mutate` is not a whole mutation.
  useSetGameProgress: () => ({ mutate: stored }) as never,
};

/**
 * Returns what `render` gives, so that a test can unmount the game and play it again. All games
 * belong to the case "fall".
 */
function play(game: GameEntry, onUnplayable?: () => void) {
  return render(
    <QueryClientProvider client={queryClient}>
      <CaseProgressSourceProvider source={source}>
        <EmbeddedGame game={game} caseId="fall" onUnplayable={onUnplayable} />
      </CaseProgressSourceProvider>
    </QueryClientProvider>,
  );
}

const press = (name: string) => userEvent.click(screen.getByRole('button', { name }));
const option = (label: string, correctAnswer: boolean) => ({ id: label, label, correctAnswer });
/**
 * Always offers A, B and C; the arguments name the right ones. `choice('B')` is a question with
 * one answer, `choice('A', 'B')` one with several, and `choice()` has no right option.
 */
const choice = (...correct: readonly string[]): GameEntry => ({
  __typename: 'CardSelectionGame',
  id: 'auswahl',
  game: { options: ['A', 'B', 'C'].map((label) => option(label, correct.includes(label))) },
});
/**
 * With a single option the order is right from the start, so the test needs no dragging.
 */
const order: GameEntry = {
  __typename: 'DragNDropGame',
  id: 'reihenfolge',
  game: { options: [option('einziges', true)], orderRequired: true },
};
/**
 * Three gaps in two paragraphs. A semicolon separates solutions that are both accepted, and the
 * second paragraph is cut into four text nodes, with a gap that is a node of its own.
 */
const gaps: GameEntry = {
  __typename: 'FillInGapsGame',
  id: 'luecken',
  fillGameParagraph: {
    json: {
      type: 'doc',
      content: [
        ['{{Kaufvertrag; Vertrag}} nach {{§ 433 BGB}}'],
        ['und (', '{{Übergabe}}', ')', ', klar'],
      ].map((texts) => ({ type: 'paragraph', content: texts.map((text) => ({ type: 'text', text })) })),
    },
  },
};
/**
 * Holds a null category and an option without an id, as unfinished entries may. Neither may keep
 * the rest from being played.
 */
const categories: GameEntry = {
  __typename: 'DragNDropGameV2',
  id: 'kategorien',
  categories: [
    null,
    { id: 'sachen', title: 'Sachen', options: [{ id: 'rad', text: 'Fahrrad' }, { text: '?' }] },
  ],
  wrongOptions: [{ id: 'forderung', text: 'Forderung' }],
};

beforeEach(() => {
  stored.mockClear();
  clearUserData(queryClient);
});

test('one of several: another tick takes the first one’s place, and every check is stored', async () => {
  play(choice('B'));
  expect(screen.getByText('Single Choice')).toBeDefined();
  // Ticks A, then C. As only B is right, the question takes one answer, and the second tick has to
  // remove the first.
  for (const name of ['A', 'C']) await userEvent.click(screen.getByRole('checkbox', { name }));
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(1);

  await press('Antwort prüfen');
  // The focus moves to the verdict, so that a screen reader announces it.
  expect(document.activeElement).toBe(screen.getByRole('group', { name: 'Falsche Antwort' }));
  expect(screen.getByRole('checkbox', { name: 'B Nicht gewählt' })).toBeDefined();
  await press('Erneut lösen');
  expect(screen.queryByText('Falsche Antwort')).toBeNull();
  await userEvent.click(screen.getByRole('checkbox', { name: 'B' }));
  await press('Antwort prüfen');

  // The wrong check and the right one are both stored, in this order.
  expect(stored.mock.calls.map(([{ wasSolvedCorrectly }]) => wasSolvedCorrectly)).toEqual([false, true]);
  expect(stored.mock.lastCall?.[0]).toMatchObject({
    gameId: 'auswahl',
    gameResult: { correct: true, correctAnswers: ['B'], userAnswers: ['B'] },
    progressState: 'completed',
  });
});

test('references to statutes stay on one line, and results name the options as editors wrote them', async () => {
  const label = 'Anspruch aus § 433 BGB';
  play({ ...choice(), game: { options: [option(label, true)] } } as GameEntry);
  // The blanks of the reference become protected ones on the screen. The label in the stored
  // result, checked below, keeps its ordinary blanks.
  expect(screen.getByText(label).textContent).toBe('Anspruch aus §\u00a0433\u00a0BGB');
  await userEvent.click(screen.getByRole('checkbox'));
  await press('Antwort prüfen');
  expect(stored.mock.lastCall?.[0].gameResult).toMatchObject({ originalOptions: [{ label }] });
});

test('a game is as it was left, until its case begins anew', async () => {
  const first = play(choice('A', 'B'));
  await userEvent.click(screen.getByRole('checkbox', { name: 'C' }));
  await press('Antwort prüfen');
  first.unmount();

  const second = play(choice('A', 'B'));
  expect(screen.getByRole('group', { name: 'Falsche Antwort' })).toBeDefined();
  // Resetting another case must leave this game alone; resetting its own brings it back to the
  // beginning.
  resetCaseGames('ein anderer');
  expect(await screen.findByText('Falsche Antwort')).toBeDefined();
  resetCaseGames('fall');
  expect(await screen.findByRole('button', { name: 'Antwort prüfen' })).toHaveProperty('disabled', true);

  // An editor made it a question with one answer meanwhile.
  await userEvent.click(screen.getByRole('checkbox', { name: 'C' }));
  second.unmount();
  // The question now has one right option instead of two. The tick at C was made under the other
  // type and must not come back.
  play(choice('A'));
  expect(screen.queryAllByRole('checkbox', { checked: true })).toEqual([]);
});

test('a game that an editor has not finished says so, and leaves the rest of the page alone', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  play({ ...order, game: { options: [option('A', true)], orderRequired: false } } as GameEntry);
  expect(screen.getByText(/falsch konfiguriert/)).toBeDefined();
  cleanup();
  play({ ...choice(), game: { options: 'kaputt' } } as unknown as GameEntry);
  // Options that are not a list count as none, so nothing can be ticked or checked.
  expect(screen.getByRole('button', { name: 'Antwort prüfen' })).toHaveProperty('disabled', true);
});

test('the text around a game hears of one that breaks', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const onUnplayable = vi.fn<() => void>();
  // A question that is an object instead of text makes the game fail. The page around it must be
  // told exactly once.
  play({ ...gaps, question: { text: 'kaputt' } } as unknown as GameEntry, onUnplayable);
  expect(onUnplayable).toHaveBeenCalledOnce();
});

test('the order is right when everything lies in its place', async () => {
  play(order);
  await press('Antwort prüfen');
  expect(screen.getByText('Richtige Reihenfolge')).toBeDefined();
  expect(stored.mock.lastCall?.[0].gameResult).toMatchObject({
    gameStatus: 'win',
    userAnswers: [{ id: 'einziges', originalIndex: 0 }],
  });
});

test('gaps of several paragraphs are judged together', async () => {
  play(gaps);
  const fields = screen.getAllByRole('textbox');
  // Gaps are numbered within their paragraph, so the third is "Lücke 1" again.
  expect(fields.map((field) => field.getAttribute('aria-label'))).toEqual(['Lücke 1', 'Lücke 2', 'Lücke 1']);
  // An input has no text content, so the four nodes of the paragraph join to this sentence, with
  // nothing between the brackets.
  expect(fields[2]!.closest('p')!.textContent).toBe('und (), klar');
  await userEvent.type(fields[0]!, 'vertrag');
  await userEvent.type(fields[1]!, '§ 823 BGB');
  // Two of three gaps are filled, which is not enough for a check.
  expect(screen.getByRole('button', { name: 'Antwort prüfen' })).toHaveProperty('disabled', true);
  await userEvent.type(fields[2]!, 'Übergaber');
  await press('Antwort prüfen');

  // None of the three entries equals its solution to the letter: "vertrag" differs in case and
  // "Übergaber" by one letter. Two still count as right, so small slips are forgiven.
  expect(screen.getByText('2 von 3 Lücken richtig')).toBeDefined();
  await press('Antwort einblenden');
  expect(screen.getByText('Kaufvertrag oder Vertrag')).toBeDefined();
  // The result keeps the answers as they were typed and the solutions as they were written,
  // semicolon included, in the order of the text.
  expect(stored.mock.lastCall?.[0].gameResult).toEqual({
    gameType: 'FillGapsGame',
    correct: false,
    correctAnswers: ['Kaufvertrag; Vertrag', '§ 433 BGB', 'Übergabe'],
    userAnswers: ['vertrag', '§ 823 BGB', 'Übergaber'],
  });
  await press('Erneut lösen');
  expect(screen.getAllByRole('textbox').map((field) => (field as HTMLInputElement).value)).toEqual([
    '',
    '',
    '',
  ]);
});

test('on a phone a menu sorts the options, and what belongs nowhere stays', async () => {
  // Every media query matches, so the game takes the window for a phone and offers menus.
  vi.spyOn(window, 'matchMedia').mockImplementation(
    () => ({ matches: true, addEventListener() {}, removeEventListener() {} }) as unknown as MediaQueryList,
  );
  play(categories);
  await press('Fahrrad');
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Sachen' }));
  const place = screen.getByRole('region', { name: 'Sachen' });
  expect(within(place).getByText('Fahrrad')).toBeDefined();
  // "Forderung" still lies unsorted. This neither blocks the check nor counts as a mistake, as it
  // belongs to no category.
  await press('Antwort prüfen');

  expect(screen.getByText('Richtig eingeordnet')).toBeDefined();
  const result = stored.mock.lastCall?.[0].gameResult;
  // Compares what is left after a trip through JSON. The arrays have to match in length, so the
  // null category must be gone, and the option without an id must not be among the unsorted ones.
  expect(JSON.parse(JSON.stringify(result))).toMatchObject({
    correct: true,
    answers: {
      filledCategories: [{ category: { id: 'sachen' }, options: { rad: { isCorrect: null } } }],
      undraggedOptions: [{ option: { id: 'forderung' }, categoryId: 'wrong' }],
    },
  });
});
