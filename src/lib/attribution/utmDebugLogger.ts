/*
 * Shows in the browser console where the visitor seems to come from, for as long as a debug cookie
 * is set. A timer reads the cookie again at each tick and either prints a fresh table or ends
 * itself.
 */
import { readCookie } from '@/lib/cookies';

import { buildAttributionSnapshot, getCurrentAttribution } from './capture';
import { readAttributionToken } from './token';
import { readTouchCookie } from './touchCookies';

const INTERVAL_MS = 1000;

/** Prints what is known of the visitor's way here, every second while the cookie `debugUtm` says "true". */
export function startUtmDebugLogger(): () => void {
  // On the server or without the cookie the caller still gets a function to call. Setting the
  // cookie later has no effect until this runs again.
  if (typeof window === 'undefined' || !isSwitchedOn()) return () => {};

  // `stop` is declared below, which works because the callback runs a second later at the
  // earliest.
  const timer = setInterval(() => (isSwitchedOn() ? print() : stop()), INTERVAL_MS);
  const stop = () => clearInterval(timer);
  // The first table appears at once instead of after the first interval.
  print();
  return stop;
}

function isSwitchedOn() {
  return readCookie('debugUtm') === 'true';
}

function print() {
  console.groupCollapsed(`[UTM Debug] ${location.pathname}`);
  console.table(describeAttribution());
  console.groupEnd();
}

type UtmDebugTable = { key: string; section: string; value: string }[];

function describeAttribution(): UtmDebugTable {
  const { hostname, pathname, search } = location;
  const { firstTouch, lastTouch } = buildAttributionSnapshot();
  const rows: [section: string, key: string, value: unknown][] = [
    ['location', 'hostname', hostname],
    ['location', 'pathname', pathname],
    ['location', 'token', readAttributionToken()],
    ['location', 'searchParams', Object.fromEntries(new URLSearchParams(search))],
    ['cookies', 'utmFirst', readTouchCookie('utmFirst')],
    ['cookies', 'utmLast', readTouchCookie('utmLast')],
    ['cookies', 'utmSession', readTouchCookie('utmSession')],
    ['resolved', 'currentAttributionParams', getCurrentAttribution()],
    ['resolved', 'resolvedFirstTouch', firstTouch],
    ['resolved', 'resolvedLastTouch', lastTouch],
  ];
  return rows.map(([section, key, value]) => ({ key, section, value: asText(value) }));
}

/**
 * Strings stay without quotes, objects become JSON so that they fit into one cell, and a missing
 * value leaves the cell empty.
 */
function asText(value: unknown) {
  if (typeof value === 'string') return value;
  return value ? JSON.stringify(value) : '';
}
