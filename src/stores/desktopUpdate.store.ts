import { create } from 'zustand';

import { getDesktopBridge } from '@/lib/desktop/bridge';
import type { DesktopUpdateState } from '@/lib/desktop/channels';
import { followDesktopState } from '@/lib/desktop/followDesktopState';

/** How the desktop program's own update stands; null outside of it and until the first answer. */
export const useDesktopUpdateState = create<DesktopUpdateState | null>(() => null);

const updates = getDesktopBridge()?.updates;
if (updates) followDesktopState(updates, (state) => useDesktopUpdateState.setState(state, true));

// What comes of these shows in the state, failures included.
export const installDesktopUpdate = () => void updates?.install().catch(() => {});
export const checkForDesktopUpdate = () => void updates?.check().catch(() => {});
export const snoozeDesktopUpdate = () => void updates?.snooze().catch(() => {});
