/*
 * Keeps each user's referral code and who invited whom, in two tables. A code leads through
 * `findReferrer` to its owner, `noteReferral` stores the pair, and `noteFirstPayment` later dates
 * that row, which is what `countReferrals` counts.
 */
import { randomInt } from 'node:crypto';

import { type Database, insert, readValue } from '../database';
import { findProfile, usernameOf } from '../users/profile';

export const referralTables = [
  `create table referralCode (userId text primary key references user (id) on delete cascade, code text not null unique)`,
  `create table referral (
    userId text primary key references user (id) on delete cascade,
    referrerId text not null references user (id) on delete cascade
  )`,
  'alter table referral add column paidAt text',
];

/**
 * The input is trimmed and raised to upper case, so ` lena2345 ` finds `LENA2345`. Codes therefore
 * have to be stored in upper case.
 */
export function findReferrer(db: Database, code: string) {
  const userId = readValue<string>(db, 'select userId from referralCode where code = upper(?)', code.trim());
  return userId ? findProfile(db, userId) : undefined;
}

/** Remembers who invited somebody; an unknown code is a link with a typo, not a reason to refuse. */
export function noteReferral(db: Database, userId: string, code: string) {
  const referrer = findReferrer(db, code);
  // `userId` is the primary key, so `or ignore` keeps the first referrer if a second code follows.
  if (referrer) insert(db, 'or ignore into referral', { userId, referrerId: referrer.userId });
}

/** Only a friend who pays counts for the vouchers. */
export function noteFirstPayment(db: Database, userId: string, paidAt = new Date()) {
  // `paidAt is null` protects the first date from later payments. For a user whom nobody invited
  // no row matches.
  db.prepare('update referral set paidAt = ? where userId = ? and paidAt is null').run(
    paidAt.toISOString(),
    userId,
  );
}

export function countReferrals(db: Database, userId: string) {
  // `count(paidAt)` skips nulls, and it gives a row even if there are no referrals, hence the `!`.
  return db
    .prepare<[string], { paidCount: number }>(
      'select count(paidAt) as paidCount from referral where referrerId = ?',
    )
    .get(userId)!;
}

export function referrerOf(db: Database, userId: string) {
  const referrerId = readValue<string>(db, 'select referrerId from referral where userId = ?', userId);
  if (!referrerId) return;
  return { displayName: usernameOf(db, referrerId) };
}

export function ownReferralCode(db: Database, userId: string) {
  const code = readValue<string>(db, 'select code from referralCode where userId = ?', userId);
  return code ?? null;
}

/** Links already sent keep working: a second call answers the first code. */
export function createReferralCode(db: Database, userId: string) {
  insert(db, 'or ignore into referralCode', { userId, code: newCode() });
  return ownReferralCode(db, userId);
}

const CODE_LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789'; // none that look alike

function newCode() {
  // `randomInt` excludes its upper bound, so the index runs from 0 to 31 for the 32 characters.
  return Array.from({ length: 8 }, () => CODE_LETTERS[randomInt(CODE_LETTERS.length)]).join('');
}
