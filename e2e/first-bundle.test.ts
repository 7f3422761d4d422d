import { expect, test } from 'vitest';

import { measureFirstPages } from './support/firstPage';

test.each(await measureFirstPages())(
  '$name is there after at most $most.requests requests and $most.kb kB of scripts and styles',
  ({ requests, kb, most }) => {
    expect(requests).toBeLessThanOrEqual(most.requests);
    expect(kb).toBeLessThan(most.kb);
  },
);
