import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { resetCaseGames } from '@/lib/cases/resetCaseGames';
import { hasUnsavedChanges } from '@/lib/unsavedChanges';
import { claimUnsavedText, clearUserData, USER_STORAGE_KEYS } from '@/lib/userData';

import { useSolutionDraftsStore } from './solutionDrafts.store';

const key = USER_STORAGE_KEYS.solutionDrafts;
const { getState } = useSolutionDraftsStore;
const stored = () => JSON.parse(localStorage.getItem(key) ?? 'null')?.state.drafts;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  clearUserData(queryClient);
  vi.useRealTimers();
});

test('a draft is on disk soon, at the latest when the page goes, until it is dropped', () => {
  getState().keepDraft('a', '<p>1</p>');
  expect([stored(), hasUnsavedChanges()]).toEqual([undefined, true]);
  vi.advanceTimersByTime(300);
  expect(stored()).toEqual({ a: '<p>1</p>' });

  getState().keepDraft('b', '<p>2</p>');
  window.dispatchEvent(new Event('pagehide'));
  expect(stored()).toEqual({ a: '<p>1</p>', b: '<p>2</p>' });

  resetCaseGames('a');
  getState().keepDraft('b', '');
  expect([getState().drafts, hasUnsavedChanges()]).toEqual([{}, false]);
});

test('two windows keep each other’s drafts', () => {
  const drafts = { b: '<p>drüben</p>' };
  localStorage.setItem(key, JSON.stringify({ state: { drafts } }));
  window.dispatchEvent(new StorageEvent('storage', { key }));
  getState().keepDraft('a', '<p>hier</p>');
  vi.advanceTimersByTime(300);
  expect(stored()).toEqual({ a: '<p>hier</p>', ...drafts });
});

test('nothing is written any more once the person is gone', () => {
  getState().keepDraft('a', '<p>1</p>');
  clearUserData(queryClient);
  vi.advanceTimersByTime(1000);
  expect([localStorage.getItem(key), hasUnsavedChanges()]).toEqual([null, false]);
});

test.each([
  ['waits for its writer', 'lena', { a: '<p>1</p>' }],
  ['is not for anybody else', 'jonas', {}],
])('what a lost session left unsaved %s', (_, nextPerson, drafts) => {
  claimUnsavedText('lena');
  getState().keepDraft('a', '<p>1</p>');
  clearUserData(queryClient, { keepsUnsavedText: true });
  claimUnsavedText(nextPerson);
  expect(getState().drafts).toEqual(drafts);
});
