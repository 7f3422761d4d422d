import { createHash, randomBytes } from 'node:crypto';

import { APIError } from 'better-auth/api';

import type { Backend } from '../area';
import { refusal } from '../clientErrors';
import { type Database, insert, readValue } from '../database';
import { updateProfile, userIdOfHandle } from '../users/profile';

export type Registration = { email: string; handle: string; password: string; releaseToken?: string };

export const registrationTables = [
  `create table pendingRegistration (
    tokenHash text primary key,
    userId text not null references user (id) on delete cascade
  )`,
];

/**
 * Creates an account that its owner confirms by code. The release token belongs to whoever registered:
 * until the address is confirmed, it lets them correct what they typed.
 */
export async function register(
  { auth, db }: Backend,
  { email, handle, password, releaseToken }: Registration,
) {
  const { internalAdapter, password: passwords } = await auth.$context;
  const owner = await internalAdapter.findUserByEmail(email.toLowerCase());
  const pendingId = releaseToken
    ? findPending(db, releaseToken)
    : await findUnanswered(auth, owner?.user, password);
  const handleOwnerId = userIdOfHandle(db, handle);

  if (owner && owner.user.id !== pendingId) throw refusal('email-already-taken');
  if (handleOwnerId && handleOwnerId !== pendingId) throw refusal('handle-already-taken');
  if (owner) {
    await internalAdapter.updatePassword(owner.user.id, await passwords.hash(password));
    await internalAdapter.updateUser(owner.user.id, { name: handle });
    updateProfile(db, owner.user.id, { handle });
    // The code sent for this address still works, so the page returns to it instead of a new account.
    if (releaseToken) throw refusal('email-already-taken');
    await sendCode(auth, email);
    return { userId: owner.user.id, releaseToken: rememberPending(db, owner.user.id) };
  }
  // The address was mistyped, and its account would keep the user name for good.
  if (pendingId) await internalAdapter.deleteUser(pendingId);

  const { user } = await auth.api.signUpEmail({ body: { email, password, name: handle } });
  await sendCode(auth, email);
  return { userId: user.id, releaseToken: rememberPending(db, user.id) };
}

async function sendCode(auth: Backend['auth'], email: string) {
  try {
    await auth.api.sendVerificationOTP({ body: { email, type: 'email-verification' } });
  } catch (error) {
    // The code step offers to send again and then says that the limit is reached.
    if (!(error instanceof APIError) || error.status !== 'TOO_MANY_REQUESTS') throw error;
  }
}

/** The account of somebody who registers again as the answer was lost: they know the password of what nobody confirmed. */
async function findUnanswered(
  auth: Backend['auth'],
  owner: { emailVerified: boolean; id: string } | undefined,
  password: string,
) {
  if (!owner || owner.emailVerified) return;
  const { internalAdapter, password: passwords } = await auth.$context;
  const hash = (await internalAdapter.findCredentialAccount(owner.id))?.password;
  if (hash && (await passwords.verify({ hash, password }))) return owner.id;
}

function rememberPending(db: Database, userId: string) {
  const token = randomBytes(24).toString('base64url');
  insert(db, 'into pendingRegistration', { tokenHash: hash(token), userId });
  return token;
}

function findPending(db: Database, token: string) {
  return readValue<string>(
    db,
    `select userId from pendingRegistration join user on user.id = userId
       where tokenHash = ? and not emailVerified`,
    hash(token),
  );
}

function hash(token: string) {
  return createHash('sha256').update(token).digest('hex');
}
