import { expect, test } from 'vitest';

import { featureOfMatches } from './featureOfMatches';

test.each([
  ['/', 'home', ''],
  ['/flashcards/sets/$setId', 'flashcards', 'sets'],
  ['/forum/$questionId', 'forum', ''],
  ['/library/', 'library', ''],
])('%s is %s, part "%s"', (fullPath, feature, subFeature) => {
  expect(featureOfMatches([{ fullPath, status: 'success' }])).toEqual({ feature, subFeature });
});

test.each([
  ['no page', []],
  ['an address that a parameter catches', [{ fullPath: '/$', status: 'success' }]],
  [
    'a broken frame',
    [
      { fullPath: '/', status: 'error' },
      { fullPath: '/library', status: 'pending' },
    ],
  ],
])('%s is no feature', (_case, matches) => {
  expect(featureOfMatches(matches)).toBeUndefined();
});
