import { useEffect } from 'react';

import { ErrorPage } from '@/components/status/ErrorPage';
import { webAuthClient } from '@/lib/auth/webAuthClient';

import { PageToaster } from './PageToaster';
import { TitleBarShell } from './TitleBarShell';

const NEXT_LOOK_MS = 10_000;

/** Without an answer about the session there is no telling which page to show. The next answer leads on. */
export function SessionErrorScreen({ error }: { error: unknown }) {
  const { refetch } = webAuthClient.useSession();
  useEffect(() => {
    const timer = setInterval(() => void refetch(), NEXT_LOOK_MS);
    return () => clearInterval(timer);
  }, [refetch]);

  return (
    <TitleBarShell>
      <ErrorPage error={error} isStandalone />
      <PageToaster />
    </TitleBarShell>
  );
}
