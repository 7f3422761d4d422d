/*
 * Pins down what a change to the navigation's entries could easily upset: path matching, soft
 * hyphens and the contents of the "Mehr" sheet.
 */
import { expect, test } from 'vitest';

import { isNavPathActive, MAIN_NAV_ITEMS, MORE_SHEET_ENTRIES } from './mainNav';

test.each([
  ['a section is active on its start page', '/forum', true],
  ['and on every page below', '/forum/uni', true],
  ['not on a path that only begins alike', '/forumsregeln', false],
  ['nor on the root', '/', false],
])('%s', (_rule, path, isActive) => {
  // `/forumsregeln` begins with `/forum` but not with `/forum/`; the slash is what tells a
  // neighbour from a page below.
  expect(isNavPathActive(path, '/forum')).toBe(isActive);
});

test('names read aloud carry no soft hyphen, labels for the narrow rail do', () => {
  expect(MAIN_NAV_ITEMS.map(({ title }) => title).join()).not.toContain('\u00AD');
  expect(MAIN_NAV_ITEMS.find(({ id }) => id === 'library')?.label).toBe('Biblio\u00ADthek');
});

test('the "Mehr" sheet lists, in rail order, what the phone has no tab for', () => {
  expect(MORE_SHEET_ENTRIES.map(({ id }) => id)).toEqual(['forum', 'lernplaner', 'personal_space']);
});
