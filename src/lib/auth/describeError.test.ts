/*
 * Pins the exact German sentences that describeError builds for failed sign-in requests, and its
 * answers for other errors and for none. The file replaces only the console, so each case runs
 * through the real parser and the real table of codes. Rewording an entry there can therefore fail
 * a case here.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';

import { BackendFetchError } from '@/lib/api/backendFetch';

import { AUTH_ERRORS } from './authErrors';
import { describeError } from './describeError';

beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
});

/**
 * Two cases share this sentence: the browser's TypeError and the app's BackendFetchError have to
 * read alike.
 */
const OFFLINE = 'Keine Verbindung. Prüfe deine Internetverbindung und versuche es erneut.';
const UNKNOWN =
  'Unbekannter Fehler. Ein unerwarteter Fehler ist aufgetreten. Bitte versuche es später erneut.';

describe('a failed sign-in request is told in German', () => {
  test.each([
    [
      'a refusal of the table',
      { code: 'INVALID_EMAIL_OR_PASSWORD', message: 'Invalid email or password', status: 401 },
      'Ungültige Anmeldedaten. E-Mail, Benutzername oder Passwort ist falsch.',
    ],
    [
      'the general limit, which has no code',
      { message: 'Too many requests', status: 429 },
      'Zu viele Anfragen. Bitte warte eine Minute und versuche es dann erneut.',
    ],
    [
      'a limit with a code',
      { code: 'TOO_MANY_CODES_REQUESTED', status: 429 },
      'Limit erreicht. Du hast zu viele Codes angefordert. Versuche es in einer Stunde erneut.',
    ],
    ['no connection', new TypeError('Failed to fetch'), OFFLINE],
    [
      'no connection of the app',
      new BackendFetchError('Desktop app could not reach the backend (other)'),
      OFFLINE,
    ],
    [
      'a code that the table lacks, followed by the words of the backend',
      { code: 'ACCESS_DENIED', message: 'Forbidden', status: 403 },
      'Access Denied. Du hast keine Berechtigung für diese Aktion. Forbidden',
    ],
    [
      'a name of the prototype as a code',
      { code: 'constructor' },
      'constructor. Ein unerwarteter Fehler ist aufgetreten. Bitte versuche es später erneut.',
    ],
    [
      'a code whose words say more than its status',
      { code: 'LINK_TOKEN', status: 500 },
      'Link Token. Deine Sitzung oder dein Link ist abgelaufen. Bitte fordere einen neuen an.',
    ],
    [
      'an error of our own',
      new Error('Die Bestätigung ist fehlgeschlagen.'),
      'Fehler. Die Bestätigung ist fehlgeschlagen.',
    ],
    ['an answer that nobody can read', { status: 500 }, UNKNOWN],
  ])('%s', (_case, error, message) => {
    // The whole sentence is compared, so a title said twice or stray backend words would fail.
    // ACCESS_DENIED ends in "Forbidden" because the table lacks the code and its description
    // differs from the identifier.
    expect(describeError(error, 'auth')).toEqual({ message });
  });

  test('or in the words of the screen', () => {
    // Only INVALID_OTP is overridden, and its text appears without a title. OTP_EXPIRED falls back
    // to the table's title and sentence.
    const overrides = { INVALID_OTP: 'Das war nichts.' };
    expect(describeError({ code: 'INVALID_OTP' }, 'auth', overrides)?.message).toBe('Das war nichts.');
    expect(describeError({ code: 'OTP_EXPIRED' }, 'auth', overrides)?.message).toMatch(/^Code abgelaufen\. /);
  });
});

test('other errors speak for themselves, and no error says nothing', () => {
  expect(describeError(new Error('Grund'), 'other')?.message).toBe('Grund');
  // Null is answered before the type is looked at.
  expect(describeError(null, 'auth')).toBeNull();
});

test('the table knows every code once, with title and sentence', () => {
  // Adding or removing a code means changing this number too.
  expect(AUTH_ERRORS.size).toBe(76);
  // The && yields whichever of the two is empty, so one missing text is enough to fail.
  for (const { title, userMessage } of AUTH_ERRORS.values()) expect(title && userMessage).toBeTruthy();
});
