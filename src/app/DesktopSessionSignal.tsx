import { useEffect } from 'react';

import { webAuthClient } from '@/lib/auth/webAuthClient';
import { getDesktopBridge } from '@/lib/desktop/bridge';

/** The main process signs in and out by itself: whenever it has, the page reads its session again. */
export function DesktopSessionSignal() {
  useEffect(
    () => getDesktopBridge()?.auth.onStateChanged(() => webAuthClient.$store.notify('$sessionSignal')),
    [],
  );
  return null;
}
