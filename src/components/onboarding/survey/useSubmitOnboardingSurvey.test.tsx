/*
 * Checks that submitting the survey changes the route only once saving has succeeded. A stubbed
 * backend first refuses the call and then lets it through, and the path is read after each try.
 */
import { act, screen } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import { afterEach, expect, test, vi } from 'vitest';

import { showScreen } from '@/components/page/showScreen.testing';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { ONBOARDING_SKIP_ANSWERS } from '@/lib/onboarding/onboardingOptions';

import { useSubmitOnboardingSurvey } from './useSubmitOnboardingSurvey';

afterEach(() => vi.unstubAllGlobals());

test('nobody is led on before their answers are saved', async () => {
  vi.spyOn(console, 'warn').mockReturnValue(); // where expected refusals go
  // Held in a variable because the test changes it later; the error under this key is what refuses
  // the first try.
  const answers: Record<string, unknown> = {
    'surveys.setOnboardingResult': new TRPCError({ code: 'FORBIDDEN' }),
  };
  stubBackend(answers);
  // Set whenever Survey renders, so the test can call submit from outside the component. Waiting
  // for 'Fragen' makes sure that this has happened before the first use.
  let survey!: ReturnType<typeof useSubmitOnboardingSurvey>;
  const history = showScreen(function Survey() {
    survey = useSubmitOnboardingSurvey();
    return 'Fragen';
  }, '/onboarding');
  await screen.findByText('Fragen');

  // A refused save is expected to resolve to false and not to throw. act lets React apply the
  // resulting updates before the path is read.
  expect(await act(() => survey.submit(ONBOARDING_SKIP_ANSWERS))).toBe(false);
  expect(history.location.pathname).toBe('/onboarding');
  // Removing the entry lifts the refusal without a new stub or a new render, so the second try
  // shows that the same hook can submit again after a failure.
  delete answers['surveys.setOnboardingResult'];
  expect(await act(() => survey.submit(ONBOARDING_SKIP_ANSWERS))).toBe(true);
  expect(history.location.pathname).toBe('/dashboard');
});
