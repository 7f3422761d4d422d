/** What a failure is to us, which decides whether it becomes an issue and how loud it is. */
export type ErrorClass =
  | 'content' // a content item failed to show
  | 'defect' // our fault, or a request that the backend rejected as invalid
  | 'expected' // the interface handles this state itself
  | 'network' // the device or the connection failed
  | 'server' // the backend or a service behind it failed
  | 'stale-client' // the running page is an old build whose files are gone
  | 'third-party'; // extensions, tag manager, survey tool, page translation

export type ErrorLevel = 'error' | 'warning' | 'info';

type ErrorClassBehaviour = {
  issue: boolean; // false: a breadcrumb and a count, no event
  level: ErrorLevel;
  replayLink: boolean;
  maxEventsPerFingerprint?: number;
};

export const ERROR_CLASS_BEHAVIOUR: Record<ErrorClass, ErrorClassBehaviour> = {
  content: { issue: true, level: 'warning', replayLink: false, maxEventsPerFingerprint: 1 },
  defect: { issue: true, level: 'error', replayLink: true },
  expected: { issue: false, level: 'info', replayLink: false },
  network: { issue: false, level: 'warning', replayLink: false },
  server: { issue: true, level: 'error', replayLink: true },
  'stale-client': { issue: false, level: 'warning', replayLink: false },
  'third-party': { issue: false, level: 'warning', replayLink: false },
};

const ERROR_ORIGINS = [
  'app',
  'boot',
  'console',
  'global',
  'component',
  'router',
  'sse',
  'third-party',
  'rpc',
  'unknown',
] as const;

export type ErrorOrigin = (typeof ERROR_ORIGINS)[number];

export function isErrorOrigin(value: unknown): value is ErrorOrigin {
  return ERROR_ORIGINS.some((origin) => origin === value);
}

/** What a caller tells about a failure. Fields beyond the named ones are sent redacted. */
export type ErrorReportFields = {
  operation?: string; // dotted: `auth.get-session`
  origin?: ErrorOrigin; // `app` unless said
  feature?: string;
  identifier?: string; // of the backend's `ClientError`
  procedure?: string;
  httpStatus?: number;
  apiCode?: string;
  contentId?: string;
  contentType?: string;
  errorId?: string; // the backend's, of the failed request
  reqId?: string;
  handledBy?: string; // what in the interface has dealt with the failure already
  sseBackendReachable?: boolean;
  sseDisconnectedMs?: number;
  input?: unknown; // of the failed call; only its shape leaves the machine
  [field: string]: unknown;
};

export const PAGE_TRANSLATIONS = ['google-html', 'google-font', 'microsoft-attribute'] as const;
export type PageTranslation = (typeof PAGE_TRANSLATIONS)[number] | 'none';

/** A failure as the rules see it. */
export type ClientErrorInput = {
  message?: string;
  causeMessages?: readonly string[];
  errorType?: string;
  origin?: ErrorOrigin;
  operation?: string;
  identifier?: string;
  procedure?: string;
  httpStatus?: number;
  apiCode?: string;
  contentId?: string;
  contentType?: string;
  handledBy?: string;
  sseBackendReachable?: boolean;
  sseDisconnectedMs?: number;
  online?: boolean;
  visible?: boolean;
  pageTranslation?: PageTranslation;
  stackFilenames?: readonly string[]; // known only for errors that the monitoring SDK caught itself
  thirdPartyCode?: boolean; // likewise
};

/** The rule that decided, and why. */
export type RuleMatch = { errorClass: ErrorClass; reason: string };
