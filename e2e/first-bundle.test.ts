import { expect, test } from 'vitest';

import { firstBundle } from '../scripts/firstBundle';

test.each(firstBundle())('$name loads at most $budgetKb kB', ({ kb, budgetKb }) => {
  expect(kb).toBeLessThan(budgetKb);
});
