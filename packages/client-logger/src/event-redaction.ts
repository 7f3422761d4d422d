/** Cleans what the monitoring SDK collects by itself: events, breadcrumbs, spans and transactions, in place. */

import { isRecord } from './api-error';
import { redactField, redactMessage, redactRecord, redactValue, shapeOf, stripUrl } from './redaction';

/** The parts of an SDK event that we read or rewrite. */
export type MonitoringEvent = {
  message?: string;
  logentry?: { message?: string; params?: unknown[] };
  exception?: { values?: ExceptionValue[] };
  request?: RequestRecord;
  contexts?: Record<string, Record<string, unknown> | undefined>;
  extra?: Record<string, unknown>;
  tags?: Record<string, unknown>;
  breadcrumbs?: Breadcrumb[];
  user?: { id?: string | number };
  transaction?: string;
  spans?: Span[];
  fingerprint?: string[];
  level?: string;
};

export type ExceptionValue = {
  type?: string;
  value?: string;
  mechanism?: { type: string; handled?: boolean; data?: Record<string, unknown> };
  stacktrace?: { frames?: StackFrame[] };
};

type StackFrame = {
  filename?: string;
  abs_path?: string;
  function?: string;
  vars?: Record<string, unknown>;
};

export type Breadcrumb = { category?: string; message?: string; data?: Record<string, unknown> };

/** A span, in whichever of its two formats the SDK sends it. */
export type Span = { name?: unknown; description?: unknown; attributes?: unknown; data?: unknown };

type RequestRecord = { url?: string; method?: string; data?: unknown; headers?: Record<string, string> };

const UNTOUCHED_CONTEXTS = new Set(['trace']);
const STANDARD_CONTEXTS = new Set([
  'app',
  'browser',
  'cloud_resource',
  'culture',
  'device',
  'flags',
  'gpu',
  'os',
  'profile',
  'react',
  'replay',
  'response',
  'runtime',
]);

export function redactEvent<Event extends MonitoringEvent>(event: Event): Event {
  const { breadcrumbs, contexts, exception, extra, logentry, message, request, tags, transaction } = event;
  if (message) event.message = redactMessage(message);
  if (logentry?.message) logentry.message = redactMessage(logentry.message);
  if (logentry?.params) logentry.params = logentry.params.map((param) => redactValue(param, 1));
  exception?.values?.forEach(redactException);
  if (request) event.request = redactRequest(request);
  if (contexts) event.contexts = redactContexts(contexts);
  if (extra) event.extra = redactRecord(extra, 0);
  for (const [key, tag] of Object.entries(tags ?? {})) {
    if (tags && typeof tag === 'string') tags[key] = redactMessage(tag);
  }
  breadcrumbs?.forEach(redactBreadcrumb);
  if (event.user) event.user = bareUser(event.user);
  if (typeof transaction === 'string') event.transaction = redactSpanText(transaction);
  return event;
}

function redactException(exception: ExceptionValue): void {
  const { mechanism, stacktrace, value } = exception;
  if (value) exception.value = redactMessage(value);
  if (mechanism && isRecord(mechanism.data)) mechanism.data = redactRecord(mechanism.data, 1);
  for (const frame of stacktrace?.frames ?? []) {
    delete frame.vars;
    if (frame.filename) frame.filename = stripUrl(frame.filename);
    if (frame.abs_path) frame.abs_path = stripUrl(frame.abs_path);
  }
}

/** A new record with what a report may tell about a request. */
export function redactRequest({ data, headers, method, url }: RequestRecord): RequestRecord {
  return {
    ...(url !== undefined && { url: stripUrl(url) }),
    ...(method !== undefined && { method }),
    ...(data !== undefined && { data: shapeOf(data) }),
    ...(headers && { headers: Object.fromEntries(Object.entries(headers).flatMap(safeHeader)) }),
  };
}

function safeHeader([name, value]: [string, unknown]): [string, string][] {
  if (typeof value !== 'string') return [];
  switch (name.toLowerCase()) {
    case 'user-agent':
      return [[name, value]];
    case 'referer':
      return [[name, stripUrl(value)]];
    default:
      return [];
  }
}

function redactContexts(contexts: NonNullable<MonitoringEvent['contexts']>): MonitoringEvent['contexts'] {
  const kept = Object.entries(contexts).flatMap(([name, context]) => {
    if (UNTOUCHED_CONTEXTS.has(name)) return [[name, context] as const];
    if (!isRecord(context)) return [];
    if (STANDARD_CONTEXTS.has(name)) return [[name, redactRecord(context, 1)] as const];
    return [[name, shapeOf(context) as Record<string, unknown>] as const];
  });
  return Object.fromEntries(kept);
}

function bareUser({ id }: { id?: string | number }): { id: string | number } | undefined {
  return typeof id === 'string' || typeof id === 'number' ? { id } : undefined;
}

const SAFE_SELECTOR_ATTRIBUTES = [
  'data-sentry-component',
  'data-sentry-element',
  'data-sentry-source-file',
  'data-test-id',
  'data-testid',
  'role',
  'type',
];
// The SDK escapes nothing: a label ends where the next attribute or element begins, or with the text.
const SELECTOR_LABEL = new RegExp(
  String.raw`\[(?!(?:${SAFE_SELECTOR_ATTRIBUTES.join('|')})=)([\w:-]+)=(["']).*?(?:\2\](?=\[[\w:-]+=["']| > |$)|$)`,
  'gs',
);

/** Keeps which element it was and hides what is written on it. */
export function redactSelector(selector: string): string {
  return selector.replace(SELECTOR_LABEL, '[$1="[text]"]');
}

const SELECTOR_CATEGORIES = new Set(['ui.click', 'ui.input']);
const URL_DATA_KEYS = new Set(['from', 'to', 'url']);

export function redactBreadcrumb<Crumb extends Breadcrumb>(breadcrumb: Crumb): Crumb {
  const { category = '', data, message } = breadcrumb;
  if (message) {
    const redact = SELECTOR_CATEGORIES.has(category) ? redactSelector : redactMessage;
    breadcrumb.message = redact(message);
  }
  if (data) {
    const kept = Object.entries(data).filter(([key]) => key !== 'arguments' && !SPAN_QUERY_KEYS.has(key));
    breadcrumb.data = Object.fromEntries(
      kept.map(([key, value]) => {
        const isAddress = URL_DATA_KEYS.has(key) && typeof value === 'string';
        return [key, isAddress ? stripUrl(value) : redactField(key, value)];
      }),
    );
  }
  return breadcrumb;
}

const SPAN_URL_KEYS = new Set(['http.target', 'http.url', 'url', 'url.full']);
const SPAN_NAME_KEYS = new Set(['sentry.segment.name', 'sentry.transaction']);
const SPAN_QUERY_KEYS = new Set(['http.fragment', 'http.query', 'url.fragment', 'url.query']);
const ADDRESS = /^[a-z][a-z\d+.-]*:\/\//i;

function redactSpanText(text: string): string {
  return redactMessage(stripUrl(redactSelector(text)));
}

export function redactSpan<S extends Span>(span: S): S {
  const { attributes, data, description, name } = span;
  if (typeof name === 'string') span.name = redactSpanText(name);
  if (typeof description === 'string') span.description = redactSpanText(description);
  if (isRecord(attributes)) redactSpanAttributes(attributes);
  if (isRecord(data)) redactSpanAttributes(data);
  return span;
}

function redactSpanAttributes(attributes: Record<string, unknown>): void {
  for (const [key, attribute] of Object.entries(attributes)) {
    if (SPAN_QUERY_KEYS.has(key)) delete attributes[key];
    else if (typeof attribute === 'string') attributes[key] = redactSpanAttribute(key, attribute);
    else if (isRecord(attribute) && typeof attribute.value === 'string') {
      attribute.value = redactSpanAttribute(key, attribute.value);
    }
  }
}

/** The SDK measures pages, scripts, pictures and elements, and names them under ever new keys. */
function redactSpanAttribute(key: string, text: string): string {
  const mayHoldAddress = SPAN_URL_KEYS.has(key) || SPAN_NAME_KEYS.has(key) || ADDRESS.test(text);
  return mayHoldAddress ? redactSpanText(text) : redactSelector(text);
}

export function redactTransaction<Event extends MonitoringEvent>(event: Event): Event {
  redactEvent(event);
  const trace = event.contexts?.trace; // left untouched until here
  if (trace) redactSpan(trace);
  event.spans?.forEach(redactSpan);
  return event;
}
