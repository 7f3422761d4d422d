import { describeError } from './describeError';
import { isSameEmail } from './isSameEmail';
import { parseAuthError } from './parseAuthError';

/** The last code that the page had sent. */
export type SentCodeInfo = {
  email: string;
  sentAt: number;
  isUsedUp?: boolean; // expired, or tried too often
};

const COOLDOWN_MS = 60_000;

/** How long a new code for the address has to wait, in whole seconds. */
export function codeCooldownSeconds(sentCode: SentCodeInfo | undefined, email: string, now: number): number {
  if (!sentCode || !isSameEmail(sentCode.email, email)) return 0;
  const remaining = Math.ceil((sentCode.sentAt + COOLDOWN_MS - now) / 1000);
  return Math.min(Math.max(remaining, 0), COOLDOWN_MS / 1000);
}

export function isSentCodeUsedUp(sentCode: SentCodeInfo | undefined, email: string): boolean {
  return sentCode?.isUsedUp === true && isSameEmail(sentCode.email, email);
}

export function canRequestNewCode(sentCode: SentCodeInfo | undefined, email: string, now: number): boolean {
  return isSentCodeUsedUp(sentCode, email) || codeCooldownSeconds(sentCode, email, now) === 0;
}

/** What a refused code means for the form: try again, ask for a new one, or wait. */
export type CodeEntryError = {
  isCodeInvalid: boolean;
  isCodeUsedUp: boolean;
  isSendLimited: boolean;
  message: string;
};

export const INCOMPLETE_CODE_ERROR: CodeEntryError = {
  isCodeInvalid: true,
  isCodeUsedUp: false,
  isSendLimited: false,
  message: 'Gib alle 6 Ziffern ein.',
};

const USED_UP = ['OTP_EXPIRED', 'TOO_MANY_ATTEMPTS'];
const SEND_LIMITED = ['TOO_MANY_CODES_REQUESTED', 'TOO_MANY_REQUESTS'];

export function classifyCodeError(error: unknown): CodeEntryError {
  const { identifier, userMessage } = parseAuthError(error);
  const meaning = {
    isCodeInvalid: identifier === 'INVALID_OTP',
    isCodeUsedUp: USED_UP.includes(identifier),
    isSendLimited: SEND_LIMITED.includes(identifier),
  };
  // Beside the field the sentence needs no title.
  const isAboutTheCode = Object.values(meaning).includes(true);
  const message = isAboutTheCode ? userMessage : (describeError(error, 'auth')?.message ?? userMessage);
  return { ...meaning, message };
}
