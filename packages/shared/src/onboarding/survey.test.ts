import { expect, test } from 'vitest';

import { OnboardingSurveyAnswers } from './survey';

test.each([
  [{ referralSource: 'friends', semester: null }, undefined],
  [{ referralSource: 'friends', semester: 16 }, expect.any(String)],
  [{ referralSource: '' }, 'Bitte wähle aus, wie du auf uns aufmerksam geworden bist'],
  [{}, 'Bitte wähle aus, wie du auf uns aufmerksam geworden bist'],
])('answers %o', (answers, message) => {
  const { error } = OnboardingSurveyAnswers.safeParse({ university: '', ...answers });
  expect(error?.issues[0]?.message).toEqual(message);
});
