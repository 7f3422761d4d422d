/*
 * Guards the profile menu against drifting from the routes: one test pins the sections and their
 * sizes, the other compares the entries with the route files on disk.
 */
import { readdirSync } from 'node:fs';

import { expect, test } from 'vitest';

import { getProfileMenuSections } from './profileMenu';

/**
 * Reduces each section to its label and number of entries, so renaming an entry or changing its
 * icon doesn't break the test.
 */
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
  // with returns a copy, so only the third section differs: three entries instead of two.
  expect(labels(true)).toEqual(others.with(2, ['Mehr', 3]));
});

test('every page of the profile has its place in the menu, but for the sample data', () => {
  const inMenu = getProfileMenuSections(true).flatMap(({ entries }) => entries.map(({ to }) => `${to}.tsx`));
  const pages = readdirSync('src/routes/_authed/_onboarded/_free/profile').map((file) => `/profile/${file}`);
  // The index page is the profile itself: '/profile/index.tsx' becomes '/profile.tsx', which is
  // what the entry '/profile' yields above.
  const missing = pages.filter((page) => !inMenu.includes(page.replace('/index', '')));
  expect(missing).toEqual(['/profile/demo-data.tsx', '/profile/route.tsx']);
});
