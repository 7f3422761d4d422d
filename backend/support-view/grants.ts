import { createHash, randomBytes, randomUUID } from 'node:crypto';

import { SUPPORT_VIEW_HEADER } from '@veltrana/shared/support-view';

import { type Database, insert } from '../database';

/** Leave for one browser tab of the staff to look at a customer's account. */
type Grant = {
  id: string;
  customerId: string;
  challenge: string; // of the tab that started the hand-over
  codeHash: string;
  tabHash: string | null; // of the secret that the tab got for the code
  expiresAt: number;
  endReason: string | null;
};

export const grantTables = [
  `create table supportGrant (
    id text primary key,
    customerId text not null references user (id) on delete cascade,
    challenge text not null,
    codeHash text not null,
    tabHash text,
    expiresAt integer not null,
    endReason text
  )`,
];

const LIFETIME_MS = 60 * 60_000;

export function issueGrant(db: Database, customerId: string, challenge: string) {
  const id = randomUUID();
  const code = newSecret();
  const expiresAt = Date.now() + LIFETIME_MS;
  insert(db, 'into supportGrant', { id, customerId, challenge, codeHash: hash(code), expiresAt });
  return { id, code };
}

/** Gives the tab its secret, as a cookie, when code and verifier fit; a code works once. */
export function redeemGrant(
  db: Database,
  { id, code, codeVerifier }: Record<'id' | 'code' | 'codeVerifier', string>,
) {
  const secret = newSecret();
  const { changes } = db
    .prepare(
      `update supportGrant set tabHash = ?
       where id = ? and codeHash = ? and challenge = ? and tabHash is null and expiresAt > ?`,
    )
    .run(hash(secret), id, hash(code), hash(codeVerifier), Date.now());
  return changes === 1 ? `${cookieName(id)}=${secret}; Path=/; Max-Age=3600; HttpOnly; SameSite=Lax` : null;
}

/** The running grant behind a request, or why there is none. */
export function readGrant(db: Database, { headers }: Request): Grant | { ended: string } {
  const id = headers.get(SUPPORT_VIEW_HEADER) ?? '';
  const grant = db.prepare<[string], Grant>('select * from supportGrant where id = ?').get(id);
  const cookies = (headers.get('cookie') ?? '').split('; ');
  const secret = cookies.find((cookie) => cookie.startsWith(`${cookieName(id)}=`))?.split('=')[1];
  if (!grant || !secret || hash(secret) !== grant.tabHash) return { ended: 'invalid' };
  if (grant.endReason) return { ended: grant.endReason };
  return grant.expiresAt > Date.now() ? grant : { ended: 'expired' };
}

export function endGrant(db: Database, id: string, reason: string) {
  db.prepare('update supportGrant set endReason = ? where id = ? and endReason is null').run(reason, id);
}

function cookieName(grantId: string) {
  return `veltrana-support-${grantId}`;
}

function newSecret() {
  return randomBytes(32).toString('base64url');
}

/** Also how the page turns its verifier into the challenge. */
function hash(text: string) {
  return createHash('sha256').update(text).digest('base64url');
}
