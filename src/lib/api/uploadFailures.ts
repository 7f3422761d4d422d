import { parseUrl } from '@/utils/parseUrl';

import { FetchError, UploadError } from './uploads';

const RULE_CODES = ['TOO_LARGE', 'TOO_MANY_FILES', 'TOO_SMALL'] as const;
const ROUTE_RULES = ['FileSizeMismatch', 'FileCountMismatch', 'InvalidFileType'] as const;
type FileRule = (typeof RULE_CODES | typeof ROUTE_RULES)[number];

type ConnectionFailure = {
  kind: 'connection';
  host?: string;
  /** On the way to the backend, or to the store that takes the file. */
  phase: 'presign' | 'ingest' | 'unknown';
  reason: string;
};

export type UploadFailureKind =
  | { kind: 'file-rule'; rule: FileRule }
  | { kind: 'signed-out' }
  | ConnectionFailure
  | { kind: 'other' };

export function classifyUploadFailure(error: UploadError): UploadFailureKind {
  const rule = findBrokenRule(error);
  if (rule) return { kind: 'file-rule', rule };
  if (error.code === 'FORBIDDEN') return { kind: 'signed-out' };
  return recogniseUploadConnectionFailure(error) ?? { kind: 'other' };
}

function findBrokenRule({ code, message }: UploadError): FileRule | undefined {
  return code === 'BAD_REQUEST'
    ? ROUTE_RULES.find((rule) => message === `Invalid config: ${rule}`)
    : RULE_CODES.find((rule) => rule === code);
}

const NO_ANSWER = ['Failed to fetch', 'NetworkError', 'Load failed', 'Network request failed'];

export function recogniseUploadConnectionFailure({
  cause,
  code,
}: UploadError): ConnectionFailure | undefined {
  if (code !== 'INTERNAL_CLIENT_ERROR' || !(cause instanceof Error)) return;
  if (cause instanceof FetchError) {
    const reason = (cause.cause instanceof Error && cause.cause.message) || cause.name;
    return { kind: 'connection', host: hostOf(cause.url), phase: phaseOf(cause.url), reason };
  }
  if (NO_ANSWER.some((words) => cause.message.includes(words))) {
    return { kind: 'connection', phase: 'unknown', reason: cause.message };
  }
}

const hostOf = (url: string) => parseUrl(url)?.host;

function phaseOf(url: string) {
  if (!url) return 'unknown';
  return url.includes('/api/uploadthing') ? 'presign' : 'ingest';
}

/** The client's own failure may only wrap the one that tells more. */
export function unwrapUploadError(error: UploadError) {
  return error.code === 'INTERNAL_CLIENT_ERROR' && error.cause instanceof UploadError ? error.cause : error;
}
