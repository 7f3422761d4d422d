import { webAuthClient } from '@/lib/auth/webAuthClient';
import { normalizeUnknownError } from '@/lib/errorHandling/normalizeUnknownError';
import { authEntriesActions } from '@/stores/authEntries.store';

/** Has a code sent that confirms the address. The answer is what kept it from being sent, if anything did. */
export async function sendVerificationCode(email: string): Promise<object | undefined> {
  try {
    const { error } = await webAuthClient.emailOtp.sendVerificationOtp({ email, type: 'email-verification' });
    if (error) return error;
    authEntriesActions.rememberSentCode(email);
    return undefined;
  } catch (error) {
    return normalizeUnknownError(error);
  }
}
