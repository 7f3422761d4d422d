import { useEffect } from 'react';

import { ErrorPage } from '@/components/status/ErrorPage';
import { reportError } from '@/lib/logger';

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
    if (error) reportError(error, { operation: 'auth.get-session', origin: 'app' });
  }, [error]);
}
