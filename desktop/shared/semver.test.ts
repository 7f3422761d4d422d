/*
 * Checks which values count as a version, and that comparing versions puts a whole list of
 * releases in order.
 */
import { expect, test } from 'vitest';

import { compareSemanticVersions, isValidSemanticVersion } from './semver';

test.each([
  ['1.4.0', true],
  [' 1.2.3\n', true],
  ['1.2.3-beta.01', true],
  ['9007199254740991.0.0', true],
  ['9007199254740992.0.0', false],
  ['01.2.3', false],
  ['1.2', false],
  ['1.2.3+build.5', false],
  ['1.2.3-', false],
  ['1.2.3-beta..1', false],
  ['v1.2.3', false],
  ['', false],
  [1.2, false],
  [null, false],
])('%j is a version: %s', (value, expected) => {
  expect(isValidSemanticVersion(value)).toBe(expected);
});

test('versions stand in the order of their releases', () => {
  const releases = [
    '1.2.3-2',
    '1.2.3-10',
    '1.2.3-90071992547409920',
    '1.2.3-90071992547409921',
    '1.2.3-Beta',
    '1.2.3-alpha',
    '1.2.3-alpha.1',
    '1.2.3-alpha.beta',
    '1.2.3-beta',
    '1.2.3',
    '1.10.0',
    '2.0.0',
  ];
  // Each version meets the whole list, itself included, so equality and both directions are
  // covered: '1.2.3' at position 9 must give nine times 1, then 0, then -1 twice.
  for (const [position, version] of releases.entries()) {
    const orders = releases.map((other) => compareSemanticVersions(version, other));
    expect(orders).toEqual(releases.map((_, other) => Math.sign(position - other)));
  }
  expect(compareSemanticVersions('1.0.0', 'latest')).toBeNull();
});
