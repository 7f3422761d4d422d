import { expect, test } from 'vitest';

import { getProfileMenuSections } from './profileMenu';

const labels = (isAffiliate: boolean) =>
  getProfileMenuSections(isAffiliate).map(({ label, entries }) => [label, entries.length]);

test('only affiliates see their page, and only developers the sample data', () => {
  const others = [
    ['Konto', 3],
    ['Aktivität', 2],
    ['Mehr', 2],
    ['Einstellungen', 2],
  ];
  expect(labels(false)).toEqual(others);
  expect(labels(true)).toEqual(others.with(2, ['Mehr', 3]));
});
