import { readValue } from '../database';
import type { Context } from '../trpc';
import { authProviderOf, findProfile, updateProfile } from '../users/profile';
import type { Session } from './session';

type Answer =
  | { success: false; error: string }
  | {
      success: true;
      event: 'login' | 'signup';
      provider: string;
      user: { id: string; email: string; firstName: string | null; lastName: string | null };
    };

/** Completes a sign-in with Google or Apple. Asked again within a session, it gives the same answer. */
export function finishSocialSignUp({ db, switches }: Context, session: Session): Answer {
  const { id, email } = session.user;
  const error = switches.socialSignInError;
  if (error) {
    // The provider's answer has already made a session and, for the desktop, a code to hand it over.
    db.prepare('delete from session where id = ?').run(session.id);
    db.prepare(
      `delete from verification where identifier like 'electron:%' and json_extract(value, '$.userId') = ?`,
    ).run(id);
    return { success: false, error };
  }

  const profile = findProfile(db, id);
  const isFirst = !profile.signUpSessionId && authProviderOf(db, id) !== 'email';
  if (isFirst) updateProfile(db, id, { signUpSessionId: session.id });

  const providerId = readValue<string>(
    db,
    'select providerId from account where userId = ? order by updatedAt desc limit 1',
    id,
  );
  return {
    success: true,
    event: isFirst || profile.signUpSessionId === session.id ? 'signup' : 'login',
    provider: !providerId || providerId === 'credential' ? 'email' : providerId,
    user: { id, email, firstName: profile.firstName, lastName: profile.lastName },
  };
}
