import { useEffect } from 'react';

import { ErrorPage } from '@/components/status/ErrorPage';
import { restoreSessionErrorReference } from '@/lib/auth/webAuthClient';
import { reportError } from '@/lib/logger';
import { isNonReportableError } from '@/lib/monitoring';

import { TitleBarShell } from './TitleBarShell';

/** Without an answer about the session there is no telling which page to show. */
export function SessionErrorScreen({ error }: { error: unknown }) {
  useReportSessionError(error);

  return (
    <TitleBarShell>
      <ErrorPage error={error} isStandalone />
    </TitleBarShell>
  );
}

export function useReportSessionError(error: unknown) {
  useEffect(() => {
    if (typeof error !== 'object' || error === null) return;
    restoreSessionErrorReference(error); // answers have been reported already, by the client that got them
    if (!isNonReportableError(error)) reportError(error, { operation: 'auth.get-session', origin: 'app' });
  }, [error]);
}
