import type { DesktopUser } from '@/lib/desktop/channels';

const SIGNED_OUT_STATUS = 401;

/** What an answer to "who is signed in?" means for the user that the program remembers. */
export function classifySessionRefresh(
  error: { status?: number } | null,
  hasUser: boolean,
): 'clear' | 'keep' | 'update' {
  if (error) return error.status === SIGNED_OUT_STATUS ? 'clear' : 'keep';
  return hasUser ? 'update' : 'clear';
}

/** The backend's user record, reduced to what the page may know. */
export function sanitizeUser(user: unknown): DesktopUser | null {
  if (typeof user !== 'object' || user === null) return null;
  const { email, emailVerified, id, image, name } = user as Record<string, unknown>;
  if (typeof id !== 'string') return null;
  return {
    email: typeof email === 'string' ? email : '',
    emailVerified: emailVerified === true,
    id,
    image: typeof image === 'string' ? image : null,
    name: typeof name === 'string' ? name : '',
  };
}
