import { expect, test } from 'vitest';

import { resolveReturnTarget } from './desktop-return';

test.each([
  ['/profile', '?tab=datenschutz&token=geheim', '/profile?tab=datenschutz'],
  ['/profile', 'tab=a&x=1&tab=b+c', '/profile?tab=a&tab=b+c'],
  ['/dashboard', '', '/dashboard'],
  ['/Profile', '', undefined],
  ['/profile/', '', undefined],
  ['/dashboard/1', '', undefined],
  ['/', '', undefined],
  ['//evil.example', '', undefined],
])('a return to %s with "%s" leads to %s', (path, query, expected) => {
  const target = resolveReturnTarget(path, query);
  expect(target ? target.path + target.search : undefined).toBe(expected);
});
