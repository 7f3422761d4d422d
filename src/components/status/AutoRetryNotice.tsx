/*
 * Tells the user to wait and, while it is mounted, checks for a desktop update at a fixed
 * interval.
 */
import { Spinner } from '@veltrana/design-system/spinner';
import { useEffect } from 'react';

import { checkForDesktopUpdate } from '@/stores/desktopUpdate.store';

const RETRY_INTERVAL_MS = 30_000;

export function AutoRetryNotice() {
  useEffect(() => {
    // The first check comes after 30 seconds, not on mounting.
    const timer = setInterval(checkForDesktopUpdate, RETRY_INTERVAL_MS);
    return () => clearInterval(timer);
  }, []);
  return (
    <p className="type-meta flex flex-col items-center gap-2 text-balance sm:flex-row">
      <Spinner />
      Die App sucht automatisch weiter. Du musst nichts tun.
    </p>
  );
}
