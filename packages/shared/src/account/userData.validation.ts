import { z } from 'zod';

import { UNIVERSITY_NAMES } from './universityNames';

export const GENDERS = ['male', 'female', 'diverse'] as const;

// The rules of a person's own data. Their messages are shown beside the field as they stand.

export const passwordSchema = z.string().min(8, 'Das Passwort muss mindestens 8 Zeichen lang sein');

const INVALID_EMAIL = 'Bitte gib eine gültige E-Mail-Adresse ein';

/** A text that is an e-mail address. */
export const emailSchema = z.email(INVALID_EMAIL);

/** An address that may become somebody's own. Stricter rules go here: old accounts must still be able to sign in. */
export const newEmailSchema = z.email(INVALID_EMAIL);

export const usernameSchema = z
  .string()
  .min(3, 'Der Benutzername muss mindestens 3 Zeichen lang sein')
  .max(20, 'Der Benutzername darf maximal 20 Zeichen lang sein')
  .regex(
    /^[a-z\d][a-z\d_-]*$/,
    'Der Benutzername darf nur Kleinbuchstaben, Zahlen, Unterstriche und Bindestriche enthalten und muss mit einem Buchstaben oder einer Zahl beginnen',
  )
  .toLowerCase();

/** What a field for a new username says of it. */
export const USERNAME_HINT = '3-20 Zeichen, nur Kleinbuchstaben, Zahlen, Bindestriche und Unterstriche';

export const genderSchema = z.enum(GENDERS, {
  error: ({ input }) => (input ? 'Ungültiges Geschlecht' : 'Ein Geschlecht ist erforderlich'),
});

export const semesterSchema = z.coerce.number().int().max(15);

export const universitySchema = z.enum<readonly string[]>(UNIVERSITY_NAMES);

/** An emptied name field means "no name". */
export const nullableNameSchema = z
  .string()
  .trim()
  .transform((name) => name || null)
  .pipe(z.string().min(2).nullable());

export const optionalShortTextSchema = z.string().trim().min(3).optional();

export const eightCharacterCodeSchema = z.string().length(8);

/** What makes a password strong. None of it is required. */
export const PASSWORD_RULES = [
  { label: 'Mindestens 1 Ziffer', pattern: /[0-9]/ },
  { label: 'Mindestens 1 Großbuchstaben', pattern: /[A-Z]/ },
  { label: 'Mindestens 1 Kleinbuchstaben', pattern: /[a-z]/ },
  { label: 'Mindestens 1 Sonderzeichen: ? ! $ & @ #', pattern: /[!#$&()*+,\-./=?@[\]^_{}~]/ },
] as const;
