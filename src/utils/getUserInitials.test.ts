import { expect, test } from 'vitest';

import { getUserInitials } from './getUserInitials';

test.each([
  ['anna maria schmidt', undefined, 'AM'],
  ['  Lena \t Hoffmann ', undefined, 'LH'],
  ['Lena', 'mail@beispiel.de', 'L'],
  ['özge', undefined, 'Ö'],
  [null, 'kim@beispiel.de', 'K'],
  ['  ', '', '?'],
])('%j or %j is shown as %s', (name, fallback, initials) => {
  expect(getUserInitials(name, fallback)).toBe(initials);
});
