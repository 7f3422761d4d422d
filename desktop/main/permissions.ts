import type { Session } from 'electron';

import { isLoopbackHost } from '../shared/loopback';

/** The page may write to the clipboard and fill the screen; the shell refuses everything else for which pages can ask. */
export function filterPermissions(session: Session, backendOrigin: string) {
  const granted = new Set(['clipboard-sanitized-write', 'fullscreen']);
  // A developer's backend has its pictures on this machine, which pages reach only by permission.
  if (isLoopbackHost(new URL(backendOrigin).hostname)) granted.add('loopback-network');

  session.setPermissionRequestHandler((_webContents, permission, decide) => decide(granted.has(permission)));
  // Asked first. Without it the shell takes every permission for granted and never comes to the request.
  session.setPermissionCheckHandler((_webContents, permission) => granted.has(permission));
}
