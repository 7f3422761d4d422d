/*
 * Pins the German wording of durations and dates, the choice of tags and the reading of bare days.
 * Each test calls the helpers directly; the last one also changes the time zone.
 */
import { expect, test, vi } from 'vitest';

import {
  formatCaseDuration,
  formatChangeDate,
  formatRulingDate,
  readDate,
  selectTellingTags,
} from './contentFacts';

// Minutes past a full hour are dropped, not rounded: 119 / 60 floors to 1.
test.each([
  [1, '1 Minute'],
  [45, '45 Minuten'],
  [60, '1 Stunde'],
  [119, '1 Stunde'],
  [150, '2 Stunden'],
])('%i minutes read as "%s"', (minutes, text) => {
  expect(formatCaseDuration(minutes)).toBe(text);
});

test('dates are written out, and what is none is left out', () => {
  expect(formatChangeDate('2025-03-03T12:00:00Z')).toBe('3. März 2025');
  expect(formatRulingDate('2025-10-03T12:00:00Z')).toBe('03. Okt. 2025');
  expect([null, '', 'bald'].map(formatChangeDate)).toEqual([undefined, undefined, undefined]);
});

test('statutes are tags of last resort', () => {
  expect(selectTellingTags(['§ 433 BGB', 'Kauf'])).toEqual(['Kauf']);
  expect(selectTellingTags(['§ 433 BGB', '§ 434 BGB'])).toEqual(['§ 433 BGB', '§ 434 BGB']);
});

test('a day is the same one west of Greenwich', () => {
  vi.stubEnv('TZ', 'America/New_York');
  const days = ['2026-01-01', '2026-01-01T03:00:00Z'].map((value) => readDate(value).toDateString());
  // Restored before the assertion, so that a failure can't leave later tests in New York time.
  vi.unstubAllEnvs();
  expect(days).toEqual(['Thu Jan 01 2026', 'Wed Dec 31 2025']);
});
