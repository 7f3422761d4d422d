import { expect, test } from 'vitest';

import { stripAddresses } from './stripAddresses';

const page = 'https://app.veltrana.de/reset-password';

test.each([
  [`${page}?token=1#form`, page],
  [
    { $current_url: `${page}?token=1`, $time: 5 },
    { $current_url: page, $time: 5 },
  ],
  [{ $heatmap_data: { [`${page}?token=1`]: [{ x: 1 }] } }, { $heatmap_data: { [page]: [{ x: 1 }] } }],
  [`a:attr__href="${page}?token=1"nth-child="2";p:`, `a:attr__href="${page}"nth-child="2";p:`],
  ['Warum? Darum #1', 'Warum? Darum #1'],
])('%o', (value, stripped) => {
  expect(stripAddresses(value)).toEqual(stripped);
});
