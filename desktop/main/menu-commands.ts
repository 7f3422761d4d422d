/*
 * Brings commands from the menus and gestures to the page. A command waits in a slot while the
 * page gets only a notice, and `consumePendingMenuCommand` then hands it over. Until
 * `setupMenuCommands` has run, there is no window to notify.
 */
import type { BrowserWindow } from 'electron';

import type { DesktopMainAction, DesktopMenuInvocation, DesktopMenuSource } from '@/lib/desktop/channels';
import type { DesktopMenuCommand } from '@/lib/desktop/contract';

import { createPendingSlot } from '../shared/pending-slot';
import { onAuthStateChanged } from './auth';
import { pushToPage } from './page-channels';
import { focusWindow } from './window';

type Windows = { ensureWindow: () => BrowserWindow | null; getWindow: () => BrowserWindow | null };

const PENDING_COMMAND_TTL_MS = 30_000;

const pendingCommand = createPendingSlot<DesktopMenuInvocation>(PENDING_COMMAND_TTL_MS);
let windows: Windows = { ensureWindow: () => null, getWindow: () => null };

export function setupMenuCommands(functions: Windows) {
  windows = functions;
  // A command left before a sign-out must not run for whoever signs in next.
  onAuthStateChanged(({ isSignedIn }) => {
    if (!isSignedIn) pendingCommand.clear();
  });
}

/** Leaves a command for the page, which may still have to load, and tells it to look. */
export function sendMenuCommand(command: DesktopMenuCommand, source: DesktopMenuSource) {
  // Parked before the notice, so that a page that looks at once finds it.
  pendingCommand.park({ command, source });
  const window = windows.ensureWindow();
  focusWindow(window);
  pushToPage(window, 'menuEvent', { type: 'command-pending' });
}

export const consumePendingMenuCommand = () => pendingCommand.take();

/** For the page's statistics: the action itself is done. */
export function reportMainActionUsed(action: DesktopMainAction, source: DesktopMenuSource) {
  // Statistics are no reason to open a window, hence `getWindow` and not `ensureWindow`.
  pushToPage(windows.getWindow(), 'menuEvent', { type: 'main-action-used', action, source });
}
