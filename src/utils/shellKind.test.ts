import { afterEach, expect, test, vi } from 'vitest';

import { layoutKindForPath, readStoredSidebar, SIDEBAR_SEGMENTS } from './shellKind';

afterEach(() => localStorage.clear());

test.each([
  ['/', 'none'],
  ['', 'none'],
  ['/login', 'split'],
  ['/onboarding', 'split-xl'],
  ['/admin/crm/42', 'standalone'],
  ['/search', 'app'],
  ['/library/cases/1', 'app'],
  ['/Library', 'none'],
  ['/constructor', 'none'],
])('the frame of %s is %s', (path, kind) => {
  expect(layoutKindForPath(path)).toBe(kind);
});

test('each section with a frame of its own shows a sidebar from the first moment', () => {
  const frames = Object.keys(import.meta.glob('../routes/_authed/_onboarded/_free/*/route.tsx'));
  expect(SIDEBAR_SEGMENTS).toEqual(frames.map((path) => path.split('/').at(-2)));
});

test.each([
  [{}, { open: true, width: 272 }],
  [
    { 'app-sidebar-open': 'false', 'app-sidebar-open-width': '300' },
    { open: false, width: 300 },
  ],
  [
    { 'app-sidebar-open': 'yes', 'app-sidebar-open-width': 'abc' },
    { open: true, width: 272 },
  ],
])('stored sidebar %j', (stored, expected) => {
  Object.entries(stored).forEach(([key, value]) => localStorage.setItem(key, value));
  expect(readStoredSidebar()).toEqual(expected);
});

test('blocked storage shows the sidebar at its default width', () => {
  vi.stubGlobal('localStorage', {
    getItem() {
      throw new DOMException('blocked', 'SecurityError');
    },
    clear() {},
  });
  expect(readStoredSidebar()).toEqual({ open: true, width: 272 });
  vi.unstubAllGlobals();
});
