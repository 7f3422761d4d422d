/*
 * Checks the rules by which addresses, deep links, network error codes and menu commands are
 * recognised or named across the desktop app, mostly with near misses beside the plain cases.
 */
import { getDesktopProtocol } from '@veltrana/shared/desktop-app';
import { describe, expect, test } from 'vitest';

import {
  type DesktopMenuCommand,
  getDesktopMenuCommandId,
  isAppUrl,
  isDesktopNetErrorCode,
} from './contract';

// Scheme and host must match whole, port included: a host that merely begins with `veltrana`
// fails, as does the app's address inside another's query string. Text that doesn't parse gives
// false instead of throwing.
test.each([
  ['app://veltrana/', true],
  ['app://veltrana/flashcards/sets/abc?tab=cards#top', true],
  ['app://veltrana', true],
  ['app://other/', false],
  ['app://veltrana.evil.example/', false],
  ['app://veltrana:8080/', false],
  ['https://veltrana/', false],
  ['https://app.example/?next=app://veltrana/', false],
  ['veltrana', false],
  ['', false],
])('isAppUrl %s: %s', (url, expected) => {
  expect(isAppUrl(url)).toBe(expected);
});

test.each([
  ['production', 'de.veltrana.webapp'],
  ['staging', 'de.veltrana.webapp.dev'],
  ['development', 'de.veltrana.webapp.dev'],
  ['', 'de.veltrana.webapp.dev'],
])('deep links of %s use %s', (environment, protocol) => {
  expect(getDesktopProtocol(environment)).toBe(protocol);
});

// `toString` would pass if the codes were looked up as keys of a plain object, which inherits that
// name.
test.each([
  ['ERR_CONNECTION_REFUSED', true],
  ['other', true],
  ['ERR_SOMETHING_NEW', false],
  ['toString', false],
  [undefined, false],
])('isDesktopNetErrorCode %s: %s', (value, expected) => {
  expect(isDesktopNetErrorCode(value)).toBe(expected);
});

describe('menu command ids', () => {
  // A command with a detail gets a dotted id; one without keeps its bare type.
  test.each<[DesktopMenuCommand, string]>([
    [{ type: 'create', item: 'flashcard-set' }, 'create.flashcard-set'],
    [{ type: 'find', action: 'next' }, 'find.next'],
    [{ type: 'history', direction: 'back' }, 'history.back'],
    [{ type: 'learn', target: 'today' }, 'learn.today'],
    [{ type: 'navigate', page: 'search' }, 'navigate.search'],
    [{ type: 'toggle-sidebar' }, 'toggle-sidebar'],
  ])('%o is %s', (command, id) => {
    expect(getDesktopMenuCommandId(command)).toBe(id);
  });
});
