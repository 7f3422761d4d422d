import { oncePerVisit } from './oncePerVisit';
import { webAuthClient } from './webAuthClient';

type ConfirmationLink = { email?: string; token?: string };

/** Redeems the link of a confirmation mail. */
export const confirmEmail = oncePerVisit(async ({ email, token }: ConfirmationLink) => {
  if (!token) return { data: null, error: null, isLinkIncomplete: true, isSignedIn: false };

  const { data, error } = await webAuthClient.verifyEmail({ query: { token } });
  const isSignedIn = !error && email !== undefined && (await isSignedInAs(email));
  return { data, error, isLinkIncomplete: false, isSignedIn };
});

async function isSignedInAs(email: string) {
  const { data: session } = await webAuthClient.getSession();
  return session?.user.email.toLowerCase() === email.toLowerCase();
}
