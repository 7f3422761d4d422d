import { createHmac, timingSafeEqual } from 'node:crypto';

import type { Backend } from '../area';
import { SearchRefusal } from './refusals';

const TOKEN_LIFETIME_MS = 3_600_000; // the page renews its token by the same figure

/** With it the page asks the search service itself, which has to know who asks and how long they may. */
export async function issueToken(backend: Backend, userId: string) {
  const claims = `${userId}.${Date.now() + TOKEN_LIFETIME_MS}`;
  return `${claims}.${await sign(backend, claims)}`;
}

/** Whose token a request carries. */
export async function readToken(backend: Backend, request: Request) {
  const authorization = request.headers.get('authorization');
  if (!authorization) {
    throw new SearchRefusal(
      'missing_authorization_header',
      'The Authorization header is missing. It must use the bearer authorization method.',
    );
  }
  const [, userId = '', expiry = '', signature = ''] =
    /^Bearer ([^.]+)\.(\d+)\.([\w-]+)$/.exec(authorization) ?? [];
  const expected = Buffer.from(await sign(backend, `${userId}.${expiry}`));
  const given = Buffer.from(signature);
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) {
    throw new SearchRefusal('invalid_api_key', 'The provided API key is invalid.');
  }
  if (Number(expiry) <= Date.now()) {
    const [until, now] = [Number(expiry), Date.now()].map((time) => Math.floor(time / 1000));
    throw new SearchRefusal(
      'invalid_api_key',
      `Tenant token expired. Was valid up to \`${until}\` and we're now \`${now}\`.`,
    );
  }
  return userId;
}

async function sign({ auth, searchService }: Backend, claims: string) {
  const { secret } = await auth.$context;
  return createHmac('sha256', secret)
    .update(`search ${searchService.tokenGeneration} ${claims}`)
    .digest('base64url');
}
