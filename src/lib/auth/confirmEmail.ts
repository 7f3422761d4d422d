/*
 * Redeems the token of a confirmation link and then, where that succeeded and the link names an
 * address, compares this address with the one of the current session.
 */
import { isSameEmail } from './isSameEmail';
import { oncePerPageLoad } from './oncePerPageLoad';
import { webAuthClient } from './webAuthClient';

type ConfirmationLink = { email?: string; token?: string };

/** Finds out what a confirmation link from an e-mail is still worth. */
export const confirmEmail = oncePerPageLoad(redeemLink);

async function redeemLink({ email, token }: ConfirmationLink) {
  // Without a token the backend isn't asked. Data and error both stay null, so isLinkIncomplete
  // alone tells this case apart.
  if (!token) return { data: null, error: null, isLinkIncomplete: true, isSignedIn: false };

  const { data, error } = await webAuthClient.verifyEmail({ query: { token } });
  const isSignedIn = !error && email !== undefined && (await isSignedInAs(email));
  return { data, error, isLinkIncomplete: false, isSignedIn };
}

async function isSignedInAs(email: string) {
  const { data: session } = await webAuthClient.getSession();
  return session ? isSameEmail(session.user.email, email) : false;
}
