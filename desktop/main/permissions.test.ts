/*
 * Runs `filterPermissions` against a fake session that calls each handler as soon as it is set. A
 * permission counts as granted if either the check or the request says yes.
 */
import type { Session } from 'electron';
import { expect, test } from 'vitest';

import { filterPermissions } from './permissions';

/** How a permission ends: the shell asks for a request only where the check has refused. */
function decide(permission: string, backendOrigin: string) {
  let isGranted = false;
  filterPermissions(
    {
      setPermissionCheckHandler: (check: (...args: unknown[]) => boolean) => {
        // `||=` keeps an earlier yes, so the order in which the two handlers are installed doesn't
        // matter to the result.
        isGranted ||= check(null, permission, 'app://veltrana', {});
      },
      setPermissionRequestHandler: (request: (...args: unknown[]) => void) => {
        request(null, permission, (answer: boolean) => (isGranted ||= answer));
      },
    } as unknown as Session,
    backendOrigin,
  );
  return isGranted;
}

// The last two rows differ only in the backend: its loopback host is what grants
// `loopback-network`.
test.each([
  ['clipboard-sanitized-write', 'https://api.veltrana.de', true],
  ['fullscreen', 'https://api.veltrana.de', true],
  ['clipboard-read', 'https://api.veltrana.de', false],
  ['media', 'https://api.veltrana.de', false],
  ['notifications', 'https://api.veltrana.de', false],
  ['loopback-network', 'https://api.veltrana.de', false],
  ['loopback-network', 'http://localhost:4040', true],
])('%s with the backend %s: %s', (permission, backendOrigin, isGranted) => {
  expect(decide(permission, backendOrigin)).toBe(isGranted);
});
