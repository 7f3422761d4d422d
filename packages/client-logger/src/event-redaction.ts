/** Cleans everything that the monitoring SDK collects by itself: events, breadcrumbs, spans, transactions. */

import { isSecretKey, redactMessage, redactValue, shapeOf, stripUrl } from './redaction';

/** The parts of the SDK's records that we read or rewrite. */
export type Breadcrumb = { category?: string; message?: string; data?: Record<string, unknown> };

export type ExceptionValue = {
  type?: string;
  value?: string;
  mechanism?: { type: string; handled?: boolean; data?: Record<string, unknown> };
  stacktrace?: { frames?: StackFrame[] };
};

type StackFrame = { filename?: string; abs_path?: string; function?: string; vars?: Record<string, unknown> };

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
};

type RequestRecord = { url?: string; method?: string; data?: unknown; headers?: Record<string, string> };
export type Span = { name?: string; description?: string; attributes?: object; data?: object };
