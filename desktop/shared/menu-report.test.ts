/*
 * Checks which values from the page `readMenuReport` accepts.
 */
import { expect, test } from 'vitest';

import { readMenuReport } from './menu-report';

// The extra field must vanish, since the report is rebuilt from known fields.
test.each([
  { type: 'history', canGoBack: true, canGoForward: false },
  { type: 'due-flashcards', count: 12 },
  { type: 'due-flashcards', count: null },
])('%j is a report', (report) => {
  expect(readMenuReport({ ...report, more: 1 })).toEqual(report);
});

// 2 ** 53 is the first integer past the safe range; a missing count differs from null.
test.each([
  null,
  'history',
  { type: 'history', canGoBack: true },
  { type: 'due-flashcards' },
  { type: 'due-flashcards', count: -1 },
  { type: 'due-flashcards', count: 1.5 },
  { type: 'due-flashcards', count: 2 ** 53 },
  { type: 'due-flashcards', count: '3' },
  { type: 'quit' },
])('%j is none', (value) => {
  expect(readMenuReport(value)).toBeNull();
});
