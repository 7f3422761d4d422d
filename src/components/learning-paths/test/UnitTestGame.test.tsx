/*
 * Plays one question against a stubbed backend that refuses to evaluate the answer. The stub's
 * keys name the calls it answers, and the mock it returns records what was sent. The refusal must
 * be shown to the learner and still count as a submission: the callback fires once and the
 * completion of the unit goes out.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { TRPCError } from '@trpc/server';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { clearUserData } from '@/lib/userData';

import { UnitTestGame } from './UnitTestGame';

const gameId = 'a2b7c6a4-52ab-4f5e-9d0c-0c8a3b0f1a01';

// The query client is shared by the whole module, so cached answers would otherwise reach the next
// test.
afterEach(() => {
  clearUserData(queryClient);
  vi.unstubAllGlobals();
});

test('a question that the platform can never evaluate does not hold up the test', async () => {
  vi.spyOn(console, 'warn').mockReturnValue(); // where expected refusals go
  const clientError = {
    identifier: 'gutachtenstil-exercise-invalid',
    message: { title: 'Übung nicht auswertbar', text: 'Ihr fehlt etwas.' },
  };
  // The readable message travels in the cause of the TRPCError, and its title is the text awaited
  // below.
  const cause = Object.assign(new Error('invalid'), { clientError });
  const called = stubBackend({
    'gutachtenstil.listEvaluations': [],
    'gamesProgress.getGamesProgress': [],
    'gutachtenstil.startEvaluation': new TRPCError({ code: 'UNPROCESSABLE_CONTENT', cause }),
  });
  const onGameSubmitted = vi.fn<() => void>();
  render(
    <UnitTestGame
      game={{ __typename: 'GutachtenstilGame', id: gameId, title: 'Handlungswille', task: 'Prüfe.' }}
      context={{
        currentLearningPathId: 'pfad',
        currentLearningPathUnitTestId: 'test',
        position: 1,
        totalGamesCount: 2,
        isLastUnit: false,
        onGameSubmitted,
      }}
    />,
    { wrapper: ApiProvider },
  );

  await userEvent.type(await screen.findByRole('textbox', { name: 'Deine Antwort' }), 'K könnte handeln.');
  await userEvent.click(screen.getByRole('button', { name: 'Antwort prüfen' }));
  await screen.findByText('Übung nicht auswertbar');
  expect(onGameSubmitted).toHaveBeenCalledOnce();
  // The completion may go out after the message has appeared, so the check is repeated until it
  // holds.
  await vi.waitFor(() =>
    expect(called).toHaveBeenCalledWith('learningPath.insertLearningPathUnitCompletion', {
      learningPathId: 'pfad',
      learningPathUnitTestId: 'test',
    }),
  );
});
