/*
 * Pins down what the schemas for a person's own data accept, what they turn it into and which
 * German messages they give. One table compares the messages of refused inputs, one the parsed
 * values, and the last counts how many strength rules a password keeps.
 */
import { describe, expect, test } from 'vitest';
import type { z } from 'zod';

import {
  genderSchema,
  nullableNameSchema,
  optionalShortTextSchema,
  PASSWORD_RULES,
  semesterSchema,
  universitySchema,
  usernameSchema,
} from './userData.validation';

const tooShort = 'Der Benutzername muss mindestens 3 Zeichen lang sein';
const tooLong = 'Der Benutzername darf maximal 20 Zeichen lang sein';
const wrongCharacters =
  'Der Benutzername darf nur Kleinbuchstaben, Zahlen, Unterstriche und Bindestriche enthalten und muss mit einem Buchstaben oder einer Zahl beginnen';

// The whole list of messages is compared, so an additional issue fails a row too. `_l` breaks both
// the length and the pattern, and both are reported in the order of the checks. `Lena` is refused
// because the pattern runs before the lower-casing.
describe('messages', () => {
  test.each<[string, z.ZodType, unknown, string[]]>([
    ['username', usernameSchema, 'ab', [tooShort]],
    ['username', usernameSchema, 'a'.repeat(21), [tooLong]],
    ['username', usernameSchema, 'Lena', [wrongCharacters]],
    ['username', usernameSchema, '_lena', [wrongCharacters]],
    ['username', usernameSchema, '_l', [tooShort, wrongCharacters]],
    ['gender', genderSchema, null, ['Ein Geschlecht ist erforderlich']],
    ['gender', genderSchema, '', ['Ein Geschlecht ist erforderlich']],
    ['gender', genderSchema, 'weiblich', ['Ungültiges Geschlecht']],
  ])('%s %#', (_field, schema, input, messages) => {
    expect(schema.safeParse(input).error?.issues.map(({ message }) => message)).toEqual(messages);
  });
});

test.each<[string, z.ZodType, unknown, unknown]>([
  ['username', usernameSchema, 'lena-h_2', 'lena-h_2'],
  ['gender', genderSchema, 'diverse', 'diverse'],
  ['semester', semesterSchema, '7', 7],
  ['semester', semesterSchema, '16', undefined],
  ['semester', semesterSchema, '7.5', undefined],
  [
    'university',
    universitySchema,
    'Christian-Albrechts-Universität zu Kiel',
    'Christian-Albrechts-Universität zu Kiel',
  ],
  ['university', universitySchema, 'Uni Kiel', undefined],
  ['name', nullableNameSchema, '   ', null],
  ['name', nullableNameSchema, ' Lena ', 'Lena'],
  ['name', nullableNameSchema, 'L', undefined],
  ['referral code', optionalShortTextSchema, undefined, undefined],
  ['referral code', optionalShortTextSchema, ' LENA24 ', 'LENA24'],
])('%s: %o reads as %o', (_field, schema, input, expected) => {
  // Undefined stands for a refused input, such as semester 16 above the maximum of 15.
  const result = schema.safeParse(input);
  expect(result.success ? result.data : undefined).toBe(expected);
});

// In `größe` only the plain letters match a rule, as ö and ß are outside `a-z` and no listed
// special characters. The blank in `PASSWORT 2` counts for nothing either, which leaves the
// capital and the digit.
test.each([
  ['Gutachten1!', 4],
  ['größe', 1],
  ['passwort', 1],
  ['PASSWORT 2', 2],
])('the password %s keeps %i rules', (password, kept) => {
  expect(PASSWORD_RULES.filter(({ pattern }) => pattern.test(password))).toHaveLength(kept);
});
