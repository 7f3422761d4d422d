/*
 * Holds a write inside an unfinished check, stops writes meanwhile, and expects the write to fail
 * although the check itself then passes.
 */
import { expect, test } from 'vitest';

import { checkWrites, passWriteCheck, stopWrites } from './writeCheck';

test('a write that is still being checked when the page has to go is not sent', async () => {
  // The check runs up to its first await within `passWriteCheck()`, so this is the real resolver
  // by the time it is called below.
  let pass = () => {};
  checkWrites(async () => {
    await new Promise<void>((resolve) => (pass = resolve));
    checkWrites(undefined);
  });
  const write = passWriteCheck();
  stopWrites();
  pass();
  await expect(write).rejects.toThrow('Failed to fetch');
});
