import { expect, test, vi } from 'vitest';

test.each([
  [
    { layout: 'toggle', side: 'before' },
    { layout: 'toggle', side: 'before' },
  ],
  [
    { layout: 'grid', side: 'before' },
    { layout: 'stacked', side: 'before' },
  ],
  ['toggle', { layout: 'stacked', side: 'after' }],
])('%o is read back as %o', async (state, expected) => {
  vi.resetModules();
  localStorage.setItem('schaubild-review', JSON.stringify({ state, version: 1 }));
  const { useSchaubildReviewStore } = await import('./schaubildReview.store');
  expect(useSchaubildReviewStore.getState()).toMatchObject(expected);
});
