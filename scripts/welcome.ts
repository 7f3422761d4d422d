/*
 * Prints the page's address, the sample sign-in, the backend's addresses and how to stop, for the
 * terminal.
 */
import { LENA, SAMPLE_PASSWORD } from '../backend/story';

export function printWelcome({ pageUrl, backendUrl }: { pageUrl: string; backendUrl: string }) {
  console.log(`
  Page      ${pageUrl}
  Sign in   ${LENA}, password ${SAMPLE_PASSWORD}
  Backend   ${backendUrl}
  Mailbox   ${backendUrl}/mailbox
  Reports   ${backendUrl}/reports

  Ctrl-C ends everything.
`);
}
