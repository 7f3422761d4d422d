/**
 * Cleans what goes into a report: no e-mail addresses, credentials, query strings or typed text leave the
 * machine. Texts are cleaned, values under personal or secret keys replaced, inputs reduced to their shape.
 */

const MAX_MESSAGE_LENGTH = 200;
/** What a user may write about an error. */
export const MAX_FEEDBACK_LENGTH = 2_000;
const MAX_DEPTH = 6;
const MAX_ARRAY_ITEMS = 20;
const MAX_SHAPE_DEPTH = 4;

// Far more than any report needs. An element or a component handed over by mistake would otherwise lead
// through the whole page, and a data URL in a message would be searched for minutes.
const MAX_VALUES = 1_000;
const MAX_SCANNED_LENGTH = 20_000;

export const IPV4 = /\b(?:\d{1,3}\.){3}\d{1,3}\b/g;

// Letters of all alphabets lie below U+2000, where the punctuation begins. A run of them is taken whether or
// not an address follows, so that a long text is read only once.
const EMAIL = /[\w\u00c0-\u1fff.!#$%&'*+=?^`{|}~-]+(@(?:[\w\u00c0-\u1fff-]+\.)+[\w\u00c0-\u1fff-]+)?/g;
const JWT = /\beyJ[\w-]+\.[\w-]+\.[\w-]+/g;
const AUTH_HEADER_VALUE = /\b(Bearer|Basic)\s+[\w.~+/=-]+/gi;
const URL_QUERY = /[?#](?<=\/[^\s?#"'<>]*.)[^\s"'<>]*/g; // behind a slash, so behind an address or a path
const BARE_QUERY = /\?[\w.-]+=[^\s"'<>]*/g;
const LONG_NUMBER = /\b\d{6,}\b/g;

export function cleanText(text: string, maxLength: number): string {
  const cleaned = boundedText(text)
    .replace(EMAIL, (run, domain?: string) => (domain ? '[email]' : run))
    .replace(JWT, '[token]')
    .replace(AUTH_HEADER_VALUE, '$1 [token]')
    .replace(URL_QUERY, '')
    .replace(BARE_QUERY, '')
    .replace(IPV4, '[ip]')
    .replace(LONG_NUMBER, '[number]');
  return cleaned.length > maxLength ? `${cleaned.slice(0, maxLength - 1)}…` : cleaned;
}

/** As much of a text as is worth searching. */
export function boundedText(text: string): string {
  if (text.length <= MAX_SCANNED_LENGTH) return text;
  // The last word may be half an address that no pattern knows any more.
  return text.slice(0, MAX_SCANNED_LENGTH).replace(/\s\S*$/, '');
}

export function redactMessage(text: string): string {
  return cleanText(text, MAX_MESSAGE_LENGTH);
}

export function stripUrl(url: string): string {
  return url.replace(/[?#][^]*$/, '');
}

const SECRET_KEYS = keySet(
  'accessToken',
  'apiKey',
  'authorization',
  'cookie',
  'cookies',
  'displayName',
  'email',
  'firstName',
  'fullName',
  'handle',
  'idToken',
  'ip',
  'ipAddress',
  'lastName',
  'password',
  'phone',
  'phoneNumber',
  'refreshToken',
  'searchQuery',
  'secret',
  'token',
  'userEmail',
  'userName',
);

const INPUT_KEYS = keySet(
  'arguments',
  'args',
  'body',
  'formData',
  'input',
  'payload',
  'rawInput',
  'values',
  'variables',
);

function keySet(...keys: string[]): ReadonlySet<string> {
  return new Set(keys.map(normalizeKey));
}

/** `first_name`, `First-Name` and `firstName` are one key. */
function normalizeKey(key: string): string {
  return key.replace(/[_-]/g, '').toLowerCase();
}

/** Type words in place of values: what an input looked like, without a word of what was typed. */
export type Shape = string | Shape[] | { [key: string]: Shape };

type Budget = { left: number };

export function shapeOf(value: unknown, depth = 0, budget: Budget = { left: MAX_VALUES }): Shape {
  if (value === null) return 'null';
  if (typeof value !== 'object') return typeof value;
  if (value instanceof Date) return 'Date';

  const isCut = depth >= MAX_SHAPE_DEPTH || budget.left <= 0;
  if (Array.isArray(value)) {
    if (isCut) return 'array';
    return value.length === 0 ? [] : [shapeOf(value[0], depth + 1, budget)];
  }
  return isCut ? 'object' : mapMembers(value, budget, (_key, member) => shapeOf(member, depth + 1, budget));
}

/** A copy that may leave the machine. */
export function redactValue(value: unknown, depth = 0, budget: Budget = { left: MAX_VALUES }): unknown {
  if (typeof value === 'string') return redactMessage(value);
  if (value === null || typeof value === 'number' || typeof value === 'boolean') return value;
  if (typeof value !== 'object') return typeof value;
  if (depth >= MAX_DEPTH || budget.left <= 0) return '[depth]';

  const redactInner = (inner: unknown) => redactValue(inner, depth + 1, budget);
  if (value instanceof Error) {
    const { cause, message, name } = value;
    const facts = { message: redactInner(message), name };
    return cause === undefined ? facts : { cause: redactInner(cause), ...facts };
  }
  if (Array.isArray(value)) {
    const items = value.slice(0, MAX_ARRAY_ITEMS);
    budget.left -= items.length;
    return items.map(redactInner);
  }
  if (value instanceof Date) return Number.isNaN(value.getTime()) ? 'Invalid Date' : value.toISOString();
  return redactRecord(value, depth, budget);
}

export function redactRecord(
  record: object,
  depth = 0,
  budget: Budget = { left: MAX_VALUES },
): Record<string, unknown> {
  return mapMembers(record, budget, (key, member) => redactMember(key, member, depth + 1, budget));
}

function redactMember(key: string, value: unknown, depth: number, budget?: Budget): unknown {
  const name = normalizeKey(key);
  if (SECRET_KEYS.has(name)) return '[redacted]';
  return INPUT_KEYS.has(name) ? shapeOf(value) : redactValue(value, depth, budget);
}

/** One field of a report or breadcrumb. */
export function redactField(key: string, value: unknown): unknown {
  // Fields named `email` hold sentences about an address; cleaning keeps what they say.
  if (key === 'email') return redactValue(value, 1);
  return redactMember(key, value, 1);
}

/** The record with every member put through `map`. A member that can't be read counts as undefined. */
function mapMembers<Result>(
  record: object,
  budget: Budget,
  map: (key: string, member: unknown) => Result,
): Record<string, Result> {
  const keys = Object.keys(record).slice(0, budget.left);
  budget.left -= keys.length;
  return Object.fromEntries(keys.map((key) => [key, map(key, readMember(record, key))]));
}

function readMember(record: object, key: string): unknown {
  try {
    return Reflect.get(record, key);
  } catch {
    return undefined;
  }
}
