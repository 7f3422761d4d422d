import { expect, test } from 'vitest';

import { rulingKind } from './contentPieces';

test.each([
  ['methodSchool', 'methodSchool'],
  ['rechtAktuell', 'recentRuling'],
  ['article', 'recentRuling'],
  [null, 'recentRuling'],
])('a ruling of type %s is of kind %s', (type, kind) => {
  expect(rulingKind({ type })).toBe(kind);
});
