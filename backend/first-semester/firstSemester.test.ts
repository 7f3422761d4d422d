import { expect, test } from 'vitest';

import { NEWCOMER } from '../story';
import { signIn, startTestBackend } from '../testing';

test('the survey opens the first semester, with cards to begin with', async () => {
  const backend = await startTestBackend({ withSamples: true });
  const { api } = await signIn(backend, NEWCOMER);
  expect(await api.erstiPackage.getSelection.query()).toMatchObject({ isComplete: false });
  expect(await api.erstiPackage.getFlashcardSets.query()).toEqual([]);

  const answers = {
    focusArea: 'Noch unentschlossen',
    learningGoals: [],
    referralSource: 'Freunde',
    semester: 1,
    university: 'Andere Universität',
  };
  for (let time = 0; time < 2; time++) await api.surveys.setOnboardingResult.mutate(answers);

  expect(await api.erstiPackage.getSelection.query()).toMatchObject({ isComplete: true });
  const sets = await api.erstiPackage.getFlashcardSets.query();
  expect(sets.map(({ cardCount }) => cardCount)).toEqual([3, 2, 1]);
  // The profile's own form knows no such university and could not be saved.
  expect(await api.users.getUserDetails.query()).toMatchObject({ semester: 1, university: null });
  expect(await api.surveys.getOnboardingSurvey.query()).toMatchObject({ university: 'Andere Universität' });
  await backend.stop();
});
