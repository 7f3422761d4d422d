import { usernameSchema } from '@veltrana/shared/account/userData.validation';
import type { AUTH_PROVIDERS } from '@veltrana/shared/auth-providers';

import { type Database, insert, readValue } from '../database';

type AuthProvider = (typeof AUTH_PROVIDERS)[number];

/** What the platform knows about a person beyond the sign-in. */
export type Profile = {
  userId: string;
  handle: string;
  displayName: string | null;
  firstName: string | null;
  lastName: string | null;
  gender: 'male' | 'female' | 'diverse' | null;
  semester: number | null;
  university: string | null;
  cookieConsent: string | null; // JSON
  markedAsActiveAt: string | null;
  pictureKey: string | null;
  lastSeenChangelogAt: string | null;
  /** For whom somebody speaks in the forum, when not for themselves. */
  authorityName: string | null;
  authorityUrl: string | null;
  /** The session that finished the sign-up with Google or Apple. */
  signUpSessionId: string | null;
};

export const profileTables = [
  `create table profile (
    userId text primary key references user (id) on delete cascade,
    handle text not null unique,
    displayName text,
    firstName text,
    lastName text,
    gender text,
    semester integer,
    university text,
    cookieConsent text,
    markedAsActiveAt text,
    signUpSessionId text
  )`,
  'alter table profile add column pictureKey text',
  'alter table profile add column lastSeenChangelogAt text',
  'alter table profile add column authorityName text',
  'alter table profile add column authorityUrl text',
];

/**
 * Every account has a profile from its first moment. A registration brings the user name as its name;
 * Google and Apple know the real name instead.
 */
export function createProfile(
  db: Database,
  { id, email, name }: { id: string; email: string; name: string },
) {
  const isHandle = usernameSchema.safeParse(name).success;
  const names = isHandle ? [] : name.trim().split(/\s+/);
  const lastName = names.length > 1 ? names.pop()! : null;
  insert(db, 'into profile', {
    userId: id,
    handle: freeHandle(db, isHandle ? name : handleFromEmail(email)),
    firstName: names.join(' ') || null,
    lastName,
  });
}

export function findProfile(db: Database, userId: string): Profile {
  const profile = db.prepare<[string], Profile>('select * from profile where userId = ?').get(userId);
  if (!profile) throw new Error('An account without a profile');
  return profile;
}

/** As others read it. */
export function usernameOf(db: Database, userId: string) {
  const { displayName, handle } = findProfile(db, userId);
  return displayName ?? handle;
}

export function updateProfile(db: Database, userId: string, changes: Partial<Omit<Profile, 'userId'>>) {
  const columns = Object.keys(changes);
  db.prepare(
    `update profile set ${columns.map((column) => `${column} = @${column}`).join()} where userId = @userId`,
  ).run({ ...changes, userId });
}

export function userIdOfHandle(db: Database, handle: string) {
  return readValue<string>(db, 'select userId from profile where handle = ?', handle);
}

export function emailOfHandle(db: Database, handle: string) {
  return readValue<string>(
    db,
    'select email from user join profile on userId = user.id where handle = lower(?)',
    handle,
  );
}

/** How the account began; a password set later changes nothing about it. */
export function authProviderOf(db: Database, userId: string): AuthProvider {
  const providerId = readValue<AuthProvider | 'credential'>(
    db,
    'select providerId from account where userId = ? order by createdAt limit 1',
    userId,
  );
  return !providerId || providerId === 'credential' ? 'email' : providerId;
}

function freeHandle(db: Database, wanted: string) {
  let handle = wanted;
  for (let count = 2; userIdOfHandle(db, handle); count++) handle = `${wanted.slice(0, 16)}${count}`;
  return handle;
}

function handleFromEmail(email: string) {
  return email
    .toLowerCase()
    .replace(/@.*/, '')
    .replace(/[^a-z0-9_-]+/g, '-')
    .replace(/^[^a-z0-9]+/, '')
    .slice(0, 20)
    .padEnd(3, '0');
}
