import { create } from 'zustand';

import type { SentCodeInfo } from '@/lib/auth/emailCode';
import { isSameEmail } from '@/lib/auth/isSameEmail';

/**
 * What a visitor typed on the way in, for as long as the page is loaded: switching between signing in and
 * registering, or coming back from the code, keeps it. It never reaches the browser's storage.
 */
type AuthEntries = {
  lastEnteredEmail: string;
  lastEnteredHandle: string;
  lastEnteredLoginIdentifier: string;
  lastEnteredPassword: string;
  lastSentCode?: SentCodeInfo;
};

export const useAuthEntriesStore = create<AuthEntries>()(() => ({
  lastEnteredEmail: '',
  lastEnteredHandle: '',
  lastEnteredLoginIdentifier: '',
  lastEnteredPassword: '',
}));

const { getInitialState, getState, setState } = useAuthEntriesStore;

export const authEntriesActions = {
  rememberLogin(identifier: string, password: string) {
    setState({
      lastEnteredEmail: identifier.includes('@') ? identifier : '',
      lastEnteredLoginIdentifier: identifier,
      lastEnteredPassword: password,
    });
  },

  rememberRegistration: (entries: { email: string; handle: string; password: string }) =>
    setState({
      lastEnteredEmail: entries.email,
      lastEnteredHandle: entries.handle,
      lastEnteredPassword: entries.password,
    }),

  /** Then a reload would take it along. */
  isAnythingTyped: () => Object.values(getState()).some(Boolean),

  /** Once somebody is in: the form must not offer their address and password to whoever signs in after them. */
  forget: () => setState(getInitialState(), true),

  rememberSentCode: (email: string) => setState({ lastSentCode: { email, sentAt: Date.now() } }),

  markSentCodeUsedUp(email: string) {
    const { lastSentCode } = getState();
    if (lastSentCode && isSameEmail(lastSentCode.email, email)) {
      setState({ lastSentCode: { ...lastSentCode, isUsedUp: true } });
    }
  },
};
