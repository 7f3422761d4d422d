import type { SignInErrorKind } from '@/lib/desktop/channels';

const INVALID_TOKEN_CODE = 'INVALID_TOKEN';

/** Why the backend refused to exchange a sign-in token. */
export function classifyExchangeResponseError(refusal: { code?: string; status?: number }): SignInErrorKind {
  return refusal.code === INVALID_TOKEN_CODE || refusal.status === 404 ? 'code-expired' : 'failed';
}

const MISSING_VERIFIER_MESSAGE = 'Code verifier not found';

/** Why the exchange of a sign-in token ended without an answer. */
export function classifyExchangeThrow(error: unknown, token: string): SignInErrorKind {
  if (error instanceof Error && error.message.includes(MISSING_VERIFIER_MESSAGE)) return 'flow-lost';
  // A token damaged on its way cannot be read; that says nothing about the network.
  return READABLE_TOKEN_PATTERN.test(token) ? 'network' : 'failed';
}

/** Base64 for addresses. Its padding is there after a sign-in with Google or Apple, and browsers may escape it. */
const READABLE_TOKEN_PATTERN = /^[\w-]+(?:=|%3D)*$/i;
