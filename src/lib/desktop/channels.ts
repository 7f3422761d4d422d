import type { ExternalReturnTarget } from '@veltrana/shared/desktop-return';

import type { DesktopMenuCommand } from './contract';

/**
 * Every message between page and main process: product, area, action.
 * Only the bridge script and the main process name a channel; the page calls `veltranaDesktop`.
 */
export const DESKTOP_CHANNELS = {
  authGetState: 'veltrana:auth:get-state',
  authRequestSignIn: 'veltrana:auth:request-sign-in',
  authSignOut: 'veltrana:auth:sign-out',
  authStateChanged: 'veltrana:auth:state-changed',
  downloadFile: 'veltrana:shell:download-file',
  errorsReportReference: 'veltrana:errors:report-reference',
  externalReturnConsume: 'veltrana:external-return:consume',
  externalReturnReceived: 'veltrana:external-return:received',
  identityGetSnapshot: 'veltrana:identity:get-snapshot',
  identitySnapshotChanged: 'veltrana:identity:snapshot-changed',
  menuCommandConsume: 'veltrana:menu:command-consume',
  menuEvent: 'veltrana:menu:event',
  menuReport: 'veltrana:menu:report',
  openExternal: 'veltrana:shell:open-external',
  updatesCheck: 'veltrana:updates:check',
  updatesGetState: 'veltrana:updates:get-state',
  updatesInstall: 'veltrana:updates:install',
  updatesReportRequired: 'veltrana:updates:report-required',
  updatesSnooze: 'veltrana:updates:snooze',
  updatesStateChanged: 'veltrana:updates:state-changed',
} as const;

/** The page asks without arguments and awaits this answer. */
export type DesktopAnswers = {
  authGetState: DesktopAuthState;
  authRequestSignIn: void;
  authSignOut: void;
  externalReturnConsume: ExternalReturnTarget | null;
  menuCommandConsume: DesktopMenuInvocation | null;
  updatesCheck: void;
  updatesGetState: DesktopUpdateState;
  updatesInstall: void;
  updatesSnooze: void;
};

/** The page sends these arguments and hears nothing back. */
export type DesktopSends = {
  downloadFile: [url: string, fileName?: string];
  errorsReportReference: [reference: DesktopErrorReference];
  menuReport: [report: DesktopMenuReport];
  openExternal: [url: string];
  updatesReportRequired: [version: string];
};

/** The main process pushes this payload to the page. */
export type DesktopPushes = {
  authStateChanged: DesktopAuthState;
  externalReturnReceived: void;
  identitySnapshotChanged: IdentitySnapshot;
  menuEvent: DesktopMenuEvent;
  updatesStateChanged: DesktopUpdateState;
};

export type DesktopUser = {
  email: string;
  emailVerified: boolean;
  id: string;
  image: string | null;
  name: string;
};

/**
 * - `code-expired`: the backend no longer accepts the browser's code
 * - `flow-lost`: the code answers a request of an earlier run, or was used already
 * - `network`: the backend could not be reached
 */
export type SignInErrorKind = 'code-expired' | 'failed' | 'flow-lost' | 'network';

export type DesktopAuthState = {
  /** A sign-in was started in the system browser and has not come back yet. */
  isAwaitingCallback: boolean;
  isSignedIn: boolean;
  signInError: SignInErrorKind | null;
  user: DesktopUser | null;
};

/** Identity header names and their values. */
export type IdentitySnapshot = Record<string, string>;

export type DesktopMenuSource = 'app-menu' | 'dock-menu' | 'swipe';
export type DesktopMenuInvocation = { command: DesktopMenuCommand; source: DesktopMenuSource };

export type DesktopMainAction =
  | 'check-updates'
  | 'contact-support'
  | 'copy-diagnostics'
  | 'copy-link'
  | 'open-in-browser'
  | 'open-legal-imprint'
  | 'open-legal-privacy'
  | 'open-legal-terms';

export type DesktopMenuEvent =
  | { type: 'command-pending' }
  | { type: 'main-action-used'; action: DesktopMainAction; source: DesktopMenuSource };

export type DesktopMenuReport =
  | { type: 'history'; canGoBack: boolean; canGoForward: boolean }
  | { type: 'due-flashcards'; count: number | null };

export type DesktopErrorReference = {
  /** The monitoring event: 32 lower-case hexadecimal digits. */
  eventId: string;
  /** The code that the user can quote: 8 lower-case hexadecimal digits. */
  errorId: string | null;
};

export type DesktopUpdateStatus =
  | 'disabled'
  | 'idle'
  | 'checking'
  | 'available'
  | 'downloading'
  | 'downloaded'
  | 'error';

export type DesktopUpdateState = {
  currentVersion: string;
  /** German; set exactly while `status` is `error`. */
  errorMessage: string | null;
  isInApplicationsFolder: boolean;
  /** Whether the page offers to restart into a downloaded update. */
  isOfferVisible: boolean;
  isRequired: boolean;
  progressPercent: number | null;
  requiredVersion: string | null;
  /** Epoch milliseconds. */
  snoozedUntil: number | null;
  status: DesktopUpdateStatus;
  targetVersion: string | null;
};

type Unsubscribe = () => void;

/** What the bridge script puts on the page's window. */
export type VeltranaDesktop = {
  auth: {
    getState: () => Promise<DesktopAuthState>;
    onStateChanged: (listener: (state: DesktopAuthState) => void) => Unsubscribe;
    requestSignIn: () => Promise<void>;
    signOut: () => Promise<void>;
  };
  downloadFile: (url: string, fileName?: string) => void;
  errors: { reportReference: (reference: DesktopErrorReference) => void };
  externalReturn: {
    consumePending: () => Promise<ExternalReturnTarget | null>;
    onReturn: (listener: () => void) => Unsubscribe;
  };
  identity: { getHeaders: () => IdentitySnapshot };
  menu: {
    consumePendingCommand: () => Promise<DesktopMenuInvocation | null>;
    onEvent: (listener: (event: DesktopMenuEvent) => void) => Unsubscribe;
    report: (report: DesktopMenuReport) => void;
  };
  openExternal: (url: string) => void;
  platform: { appVersion: string; shellVersion: string; isDesktop: true; platform: string };
  updates: {
    check: () => Promise<void>;
    getState: () => Promise<DesktopUpdateState>;
    install: () => Promise<void>;
    onStateChanged: (listener: (state: DesktopUpdateState) => void) => Unsubscribe;
    reportRequired: (version: string) => void;
    snooze: () => Promise<void>;
  };
};
