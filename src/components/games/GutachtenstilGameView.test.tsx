/*
 * Plays the game through EmbeddedGame and its store as a learner would, with stubbed answers in
 * place of the backend. Each test fills `answers` by procedure name, opens the game and acts on
 * what is on the screen; a later change to `answers` is what the next request meets. The query
 * client is shared by all tests, so user data are cleared after each one. The tests follow a typed
 * answer, its evaluation and its ratings through conflicts, failures, reloads and writes from
 * other windows.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, cleanup, render, screen, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { TRPCError } from '@trpc/server';
import { ConfirmDialogHost } from '@veltrana/design-system/confirm-dialog';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { hasUnsavedChanges } from '@/lib/unsavedChanges';
import { clearUserData } from '@/lib/userData';
import { writeInOtherWindow } from '@/lib/writeInOtherWindow.testing';
import { answerPlace, useGutachtenstilGameStore } from '@/stores/gutachtenstilGame.store';

import { EmbeddedGame } from './EmbeddedGame';

const gameId = 'a2b7c6a4-52ab-4f5e-9d0c-0c8a3b0f1a01';
const evaluationId = 'a2b7c6a4-52ab-4f5e-9d0c-0c8a3b0f1a02';
const answer = 'K müsste gehandelt haben. Er winkte.';
const comment = { id: 'c1', kind: 'strength', title: 'Offene Frage', message: 'Gut.', suggestion: null };
/**
 * `start` and `end` are offsets into `answer`, the end not included: 0 to 25 is "K müsste
 * gehandelt haben.", the space at 25 belongs to neither passage, and 26 to 36 is "Er winkte.".
 * Whoever changes `answer` must move them too. Both passages carry the same comment, so two
 * comments are in view without a filter.
 */
const feedback = {
  status: 'feedback',
  rating: 'satisfactory',
  notAssessableReason: null,
  headline: 'Fast da',
  summary: 'Ein Schritt fehlt.',
  segments: [
    { id: 's1', start: 0, end: 25, quote: '', section: 'obersatz', sourceBlockId: 'b', comments: [comment] },
    {
      id: 's2',
      start: 26,
      end: 36,
      quote: '',
      section: 'subsumtion',
      sourceBlockId: 'b',
      comments: [comment],
    },
  ],
  missingSteps: [{ section: 'ergebnis', message: 'Antworte.' }],
};

let answers: Record<string, unknown>;
let called: ReturnType<typeof stubBackend>;

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue(); // where expected refusals go
  answers = { 'gutachtenstil.listEvaluations': [], 'gamesProgress.getGamesProgress': [] };
  // The stub gets this very object, so a test can still change an answer while the game is open.
  called = stubBackend(answers);
});
afterEach(() => {
  clearUserData(queryClient);
  vi.unstubAllGlobals();
});

const press = (name: string) => userEvent.click(screen.getByRole('button', { name }));
/**
 * `rest` is spread last, so that `{ feedback }` takes the place of the null.
 */
const evaluation = (status: string, rest?: object) => ({
  id: evaluationId,
  status,
  answer,
  feedback: null,
  ...rest,
});

/**
 * Opens the game as the first of two in a unit test, and returns the callback so that a test can
 * count its calls.
 */
function open(onGameSubmitted = vi.fn<() => void>()) {
  const unitTest = {
    currentLearningPathId: 'pfad',
    currentLearningPathUnitTestId: 'test',
    position: 0,
    totalGamesCount: 2,
    isLastUnit: false,
    onGameSubmitted,
  };
  render(
    <QueryClientProvider client={queryClient}>
      <ConfirmDialogHost />
      <EmbeddedGame
        game={{ __typename: 'GutachtenstilGame', id: gameId, title: 'Handlungswille', task: 'Prüfe.' }}
        caseId={gameId}
        learningPathUnitTest={unitTest}
      />
    </QueryClientProvider>,
  );
  return onGameSubmitted;
}

test('an evaluation that runs already is waited for, then shown, and moves the test on once', async () => {
  const clientError = {
    identifier: 'gutachtenstil-evaluation-already-processing',
    message: { title: '', text: '' },
  };
  // The id of the running evaluation travels in the cause of the error. The list of evaluations is
  // empty here, so the game can learn only from this refusal which one to wait for.
  const cause = Object.assign(new Error('runs'), { clientError, evaluationId });
  answers['gutachtenstil.startEvaluation'] = new TRPCError({ code: 'CONFLICT', cause });
  answers['gutachtenstil.getEvaluation'] = evaluation('processing');
  const onGameSubmitted = open();

  const field = await screen.findByRole('textbox', { name: 'Deine Antwort' });
  // An empty field leaves nothing to check.
  expect(screen.getByRole('button', { name: 'Antwort prüfen' })).toHaveProperty('disabled', true);
  await userEvent.type(field, answer);
  expect(hasUnsavedChanges()).toBe(true);
  await press('Antwort prüfen');
  expect(await screen.findByText(/Deine Antwort wird ausgewertet/)).toBeDefined();
  // Once handed in, the text no longer counts as unsaved, although the start was refused.
  expect(hasUnsavedChanges()).toBe(false);

  answers['gutachtenstil.getEvaluation'] = evaluation('completed', { feedback });
  // Makes the queries ask again at once, so that the test need not wait for the next poll.
  await act(() => queryClient.invalidateQueries());
  expect(await screen.findByText('Befriedigend: Fast da')).toBeDefined();
  // Loads the same finished evaluation once more: a repeated load must not report the game a
  // second time.
  await act(() => queryClient.invalidateQueries());
  expect(onGameSubmitted).toHaveBeenCalledOnce();
  expect(called.mock.calls.map(([path]) => path)).not.toContain('gamesProgress.setGameProgress');

  // Goes by the id, as other list items may be on the screen.
  const comments = () => screen.getAllByRole('listitem').filter((item) => item.id.includes('anmerkung-'));
  expect(comments()).toHaveLength(2);
  const passage = screen.getByRole('button', { name: /K müsste/ });
  await userEvent.click(passage);
  expect(comments()[0]!.getAttribute('aria-current')).toBe('true');
  // Of the two passages only "Er winkte." is a Subsumtion, so one comment is left.
  await userEvent.click(screen.getByRole('radio', { name: 'Subsumtion' }));
  expect(comments()).toHaveLength(1);

  await press('Antwort überarbeiten');
  await userEvent.type(screen.getByRole('textbox'), ' Also ja.');
  // The revised text has not been handed in, so starting over asks first. Cancelling must leave
  // every character in place.
  await press('Erneut lösen');
  const question = within(await screen.findByRole('alertdialog', { name: 'Antwort verwerfen?' }));
  await userEvent.click(question.getByRole('button', { name: 'Abbrechen' }));
  expect(screen.getByRole('textbox')).toHaveProperty('value', `${answer} Also ja.`);
});

test('an evaluation that could not be loaded comes by itself once the backend answers again', async () => {
  // Lets the faked clock run along with the real one. If it stood still, the waiting inside
  // `findBy` could stall.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  answers['gutachtenstil.listEvaluations'] = [evaluation('processing')];
  answers['gutachtenstil.getEvaluation'] = new Error('away');
  open();
  await act(() => vi.advanceTimersByTimeAsync(3_000)); // all attempts of the first time
  await screen.findByText('Die Auswertung konnte nicht geladen werden.');
  answers['gutachtenstil.getEvaluation'] = evaluation('completed', { feedback });
  // Nothing is clicked or invalidated here. Only time passes, so the game itself has to ask again.
  await act(() => vi.advanceTimersByTimeAsync(10_000));
  await screen.findByText('Befriedigend: Fast da');
});

test('an answer that was begun is there again after a reload, until it is given up', async () => {
  open();
  await userEvent.type(await screen.findByRole('textbox', { name: 'Deine Antwort' }), 'K müsste');
  cleanup();
  // Unmounting does not empty the store, which lives as long as its module. Without this line the
  // text could come from memory, and the test would say nothing about a reload.
  useGutachtenstilGameStore.setState({ games: {} });

  open();
  // Finding the field by its text proves that the draft came back. Emptying it gives the draft up.
  await userEvent.clear(await screen.findByDisplayValue('K müsste'));
  expect(hasUnsavedChanges()).toBe(false);
});

test('an answer that gave way to another window’s evaluation is there to go on with', async () => {
  const clientError = {
    identifier: 'gutachtenstil-evaluation-already-processing',
    message: { title: '', text: '' },
  };
  const cause = Object.assign(new Error('runs'), { clientError, evaluationId });
  answers['gutachtenstil.startEvaluation'] = new TRPCError({ code: 'CONFLICT', cause });
  // This evaluation judged `answer`, not the text typed below. Revising must go on with the
  // learner's own words instead.
  answers['gutachtenstil.getEvaluation'] = evaluation('completed', { feedback });
  open();
  await userEvent.type(await screen.findByRole('textbox', { name: 'Deine Antwort' }), 'Ganz anders.');
  await press('Antwort prüfen');
  await screen.findByText('Befriedigend: Fast da');
  await press('Antwort überarbeiten');
  expect(screen.getByRole('textbox')).toHaveProperty('value', 'Ganz anders.');
});

test('an evaluation stays in view, and its answer is improved, whatever another window writes meanwhile', async () => {
  answers['gutachtenstil.listEvaluations'] = [evaluation('completed')];
  answers['gamesProgress.getGamesProgress'] = [{ gameId, results: [{ progressState: 'completed' }] }];
  answers['gutachtenstil.getEvaluation'] = evaluation('completed', { feedback });
  open();
  await screen.findByText('Befriedigend: Fast da');
  // The other window writes twice, before the revision begins and during it. Neither text may
  // replace the evaluated answer in this window.
  await writeInOtherWindow(answerPlace(gameId), { text: 'Ganz anders.', known: [answer] });
  await press('Antwort überarbeiten');
  await writeInOtherWindow(answerPlace(gameId), { text: 'Ganz anders, weil', known: [answer] });
  expect(screen.getByRole('textbox')).toHaveProperty('value', answer);
});

test('what somebody said about a passage comes back, as does what they change, and an emptied comment is cleared', async () => {
  const stored = { target: 'segment', targetId: 's1', rating: 'good', comment: 'Stimmt' };
  answers['gutachtenstil.listEvaluations'] = [evaluation('completed')];
  answers['gamesProgress.getGamesProgress'] = [{ gameId, results: [{ progressState: 'completed' }] }];
  answers['gutachtenstil.getEvaluation'] = evaluation('completed', { feedback });
  answers['gutachtenstil.listRatings'] = [stored];
  open();

  const rate = await screen.findByRole('button', { name: 'Passage „Obersatz“: Hilfreich (bewertet)' });
  await userEvent.click(rate);
  await userEvent.clear(await screen.findByDisplayValue('Stimmt'));
  // Closes the dialog without sending. What was changed has to be there when it opens again.
  await userEvent.keyboard('{Escape}');
  await userEvent.click(rate);
  const dialog = within(await screen.findByRole('dialog', { name: 'Auswertung bewerten' }));
  const send = dialog.getByRole('button', { name: 'Senden' });
  await userEvent.click(dialog.getByRole('radio', { name: 'Hilfreich' }));
  // Picking "Hilfreich" here leaves nothing to send; the other rating below does.
  expect(send).toHaveProperty('disabled', true);
  await userEvent.click(dialog.getByRole('radio', { name: 'Nicht hilfreich' }));
  await userEvent.click(send);
  // The request follows the click with a delay. The emptied comment must arrive as an empty
  // string, because a call without the field would not match.
  await vi.waitFor(() =>
    expect(called).toHaveBeenCalledWith('gutachtenstil.rateEvaluation', {
      evaluationId,
      target: 'segment',
      targetId: 's1',
      rating: 'bad',
      comment: '',
    }),
  );
});
