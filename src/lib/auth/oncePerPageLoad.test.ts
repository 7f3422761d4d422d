import { expect, test, vi } from 'vitest';

import { oncePerPageLoad } from './oncePerPageLoad';

test('a link is redeemed once, however often its page loads', async () => {
  const redeem = vi.fn(({ token }: { token: string }) => Promise.resolve(`${token} ok`));
  const redeemOnce = oncePerPageLoad(redeem);
  expect(await Promise.all([redeemOnce({ token: 'a' }), redeemOnce({ token: 'a' })])).toEqual([
    'a ok',
    'a ok',
  ]);
  await redeemOnce({ token: 'a' });
  expect(redeem).toHaveBeenCalledTimes(1);
  await redeemOnce({ token: 'b' });
  expect(redeem).toHaveBeenCalledTimes(2);
});

test('without an answer it may be tried again', async () => {
  const redeem = vi.fn().mockRejectedValueOnce(new TypeError('Failed to fetch')).mockResolvedValue('ok');
  const redeemOnce = oncePerPageLoad(redeem);
  await expect(redeemOnce('a')).rejects.toThrow('Failed to fetch');
  expect(await redeemOnce('a')).toBe('ok');
});
