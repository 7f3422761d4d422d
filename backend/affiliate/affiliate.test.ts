import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA, NEWCOMER } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';

let backend: TestBackend;
let lena: Browser;
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  lena = await signIn(backend, LENA);
});
afterAll(() => backend.stop());

test('pages go on where the last one ended, and the last has no successor', async () => {
  const { affiliate } = lena.api;
  const all = await affiliate.getMyCommissions.query({ limit: 100 });
  const ids = [];
  for (let cursor: number | undefined, count = 0; count < 10; count++) {
    const { items, nextCursor } = await affiliate.getMyCommissions.query({ limit: 20, cursor });
    ids.push(...items.map(({ id }) => id));
    if (nextCursor === undefined) break;
    cursor = nextCursor;
  }
  expect(ids).toEqual(all.items.map(({ id }) => id));
  expect(all.nextCursor).toBeUndefined();
});

test('a payout takes all that is available, once', async () => {
  const { affiliate } = lena.api;
  const { balances: before } = await affiliate.getMyDashboard.query();
  await affiliate.requestPayout.mutate();

  const { balances } = await affiliate.getMyDashboard.query();
  expect(balances).toEqual({ ...before, available: 0, held: before.held + before.available });
  const { items } = await affiliate.getMyPayoutRequests.query({ limit: 1 });
  expect(items).toMatchObject([{ amountCents: before.available, status: 'pending' }]);

  await expect(affiliate.requestPayout.mutate()).rejects.toMatchObject({
    data: { clientError: { message: { title: 'Auszahlung nicht möglich' } } },
  });
});

test('the dashboard is for affiliates', async () => {
  const newcomer = await signIn(backend, NEWCOMER);
  await expect(newcomer.api.affiliate.getMyDashboard.query()).rejects.toThrow('forbidden');
});
