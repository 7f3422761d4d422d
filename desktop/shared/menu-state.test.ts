/*
 * Checks what the menus keep or forget when the user changes or the page reports, and which
 * entries the dock then shows.
 */
import { expect, test } from 'vitest';

import type { DesktopUser } from '@/lib/desktop/channels';

import { getDockMenuEntries } from './dock-menu';
import { type MenuState, SIGNED_OUT_STATE, takeMenuReport, takeMenuUser } from './menu-state';

const lena: DesktopUser = {
  email: 'l@example.com',
  emailVerified: true,
  id: 'lena',
  image: null,
  name: 'Lena',
};
/**
 * Differs from `SIGNED_OUT_STATE` in every field, so anything wrongly kept or reset shows up.
 */
const signedIn: MenuState = { canGoBack: true, canGoForward: true, dueFlashcards: 12, user: lena };

// Users are told apart by id alone: a new name keeps the count of 12, a new id clears it but
// leaves the history flags.
test.each([
  ['the same user with a new name', { ...lena, name: 'L.' }, { ...signedIn, user: { ...lena, name: 'L.' } }],
  [
    'another user',
    { ...lena, id: 'max' },
    { ...signedIn, dueFlashcards: null, user: { ...lena, id: 'max' } },
  ],
  ['nobody', null, SIGNED_OUT_STATE],
])('what the menus know stays with its user: %s', (_who, user, next) => {
  expect({ ...signedIn, ...takeMenuUser(signedIn, user) }).toEqual(next);
});

test('a stranger has no due flashcards', () => {
  const report = { type: 'due-flashcards', count: 3 } as const;
  expect(takeMenuReport(signedIn, report)).toEqual({ dueFlashcards: 3 });
  // An empty patch: a count that arrives after signing out changes nothing.
  expect(takeMenuReport(SIGNED_OUT_STATE, report)).toEqual({});
});

test.each([
  [12, 'Karteikarten wiederholen (12 fällig)'],
  [0, 'Karteikarten wiederholen'],
  [null, 'Karteikarten wiederholen'],
])('the dock with %s due flashcards', (dueFlashcards, label) => {
  const labels = (state: MenuState) => getDockMenuEntries(state).map((entry) => entry.label);
  expect(labels({ ...signedIn, dueFlashcards })).toEqual([
    'Heutiger Lernplan',
    label,
    'Neue Karteikarte',
    'Suche',
  ]);
  // Without a user even a count of 12 yields no entries.
  expect(labels({ ...SIGNED_OUT_STATE, dueFlashcards })).toEqual([]);
});
