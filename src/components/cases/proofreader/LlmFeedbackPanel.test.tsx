import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { TRPCError } from '@trpc/server';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import { LlmFeedbackPanel } from './LlmFeedbackPanel';

afterEach(() => {
  queryClient.clear();
  vi.unstubAllGlobals();
});

function open(solution: string) {
  render(<LlmFeedbackPanel caseId="fall" version={{ id: 'v2', solution }} />, { wrapper: ApiProvider });
}

test('a version that is a character too short can’t be proofread', async () => {
  stubBackend({ 'llmFeedback.getAllFeedbacks': [] });
  open(`<p>${'x'.repeat(397)}&nbsp; y</p>`);
  expect(await screen.findByText(/\(aktuell: 399\)\.$/)).toBeDefined();
  expect(screen.getByRole('button', { name: 'Bewertung anfordern' })).toHaveProperty('disabled', true);
});

test('after a failed assessment another one is asked for, waited for and shown', async () => {
  const failed = { id: 'f1', solutionId: 'v2', llmResponse: null };
  const ofOtherVersion = { id: 'f0', solutionId: 'v1', llmResponse: { gesamteindruck: 'Alt' } };
  const answers: Record<string, unknown> = {
    'llmFeedback.getAllFeedbacks': [failed, ofOtherVersion],
    'llmFeedback.getLlmFeedbackProcessingStatus': { status: 'failed' },
    'llmFeedback.startLlmFeedback': { feedbackId: 'f2' },
  };
  stubBackend(answers);
  open('<p>Text</p>');

  const retry = await screen.findByRole('button', { name: 'Erneut versuchen' });
  answers['llmFeedback.getLlmFeedbackProcessingStatus'] = { status: 'processing' };
  await userEvent.click(retry);
  expect(await screen.findByText('KI-Bewertung wird erstellt...')).toBeDefined();

  // The failed one stays the first of the list.
  const arrived = { id: 'f2', solutionId: 'v2', llmResponse: { gesamteindruck: 'Gut' } };
  answers['llmFeedback.getAllFeedbacks'] = [failed, arrived, ofOtherVersion];
  answers['llmFeedback.getLlmFeedbackProcessingStatus'] = { status: 'completed' };
  await act(() => queryClient.invalidateQueries());
  expect(await screen.findByText('Gut')).toBeDefined();
  await userEvent.click(screen.getByRole('button', { name: /Stärken/ }));
  expect(screen.getByText('Keine Stärken gefunden')).toBeDefined();
});

test('nothing is assessed a second time because the first assessment could not be loaded', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const refusal = new TRPCError({ code: 'NOT_FOUND' });
  const answers: Record<string, unknown> = { 'llmFeedback.getAllFeedbacks': refusal };
  stubBackend(answers);
  open(`<p>${'x'.repeat(400)}</p>`);

  const retry = await screen.findByRole('button', { name: 'Erneut versuchen' });
  expect(screen.queryByRole('button', { name: 'Bewertung anfordern' })).toBeNull();
  answers['llmFeedback.getAllFeedbacks'] = [{ id: 'f1', solutionId: 'v2', llmResponse: null }];
  answers['llmFeedback.getLlmFeedbackProcessingStatus'] = refusal;
  await userEvent.click(retry);
  await screen.findByText('Die Bewertung konnte nicht geladen werden');
  answers['llmFeedback.getLlmFeedbackProcessingStatus'] = { status: 'processing' };
  await userEvent.click(screen.getByRole('button', { name: 'Erneut versuchen' }));
  await screen.findByText('KI-Bewertung wird erstellt...');
});
