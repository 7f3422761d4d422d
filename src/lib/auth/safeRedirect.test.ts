import { expect, test } from 'vitest';

import { isSafeRelativeRedirect } from './safeRedirect';

test.each([
  ['/', true],
  ['/library?q=a#b', true],
  ['/x/..//host', true], // a path of this site, as long as nobody resolves it first
  ['', false],
  ['dashboard', false],
  ['https://evil.example', false],
  ['//evil.example', false],
  ['/\\evil.example', false],
  ['/\t/evil.example', false],
  ['/\n/evil.example', false],
  ['/a\u007f', false],
])('whether %j stays on this site: %s', (target, isSafe) => {
  expect(isSafeRelativeRedirect(target)).toBe(isSafe);
});
