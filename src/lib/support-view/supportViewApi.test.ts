import { expect, test } from 'vitest';

import { parseSupportViewGrant } from './supportViewApi';

const id = 'F3B9C1DE-0a11-4c5e-9d2f-0123456789ab';
const code = 'aB3_-'.repeat(9).slice(0, 43);

test.each([
  ['a whole hand-over', `#grant=${id}&code=${code}`, { grantId: id.toLowerCase(), code }],
  ['one without its code', `#grant=${id}`, null],
  ['a code that is too long', `#grant=${id}&code=${code}x`, null],
  ['a code with foreign characters', `#grant=${id}&code=${code.slice(1)}.`, null],
  ['an id that is none', `#grant=1&code=${code}`, null],
  ['nothing', '', null],
])('reads %s', (_what, fragment, expected) => {
  expect(parseSupportViewGrant(fragment)).toEqual(expected);
});
