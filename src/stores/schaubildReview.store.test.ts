import { expect, test } from 'vitest';

import { useSchaubildReviewStore } from './schaubildReview.store';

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
  useSchaubildReviewStore.setState({ layout: 'stacked', side: 'after' });
  localStorage.setItem('schaubild-review', JSON.stringify({ state, version: 1 }));
  await useSchaubildReviewStore.persist.rehydrate();
  expect(useSchaubildReviewStore.getState()).toMatchObject(expected);
});

test('stores the choice and nothing else', () => {
  useSchaubildReviewStore.getState().actions.setLayout('toggle');
  expect(JSON.parse(localStorage.getItem('schaubild-review')!)).toEqual({
    state: { layout: 'toggle', side: 'after' },
    version: 1,
  });
});
