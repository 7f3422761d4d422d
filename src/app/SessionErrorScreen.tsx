import { useEffect, useEffectEvent } from 'react';

import { ErrorPage } from '@/components/status/ErrorPage';
import { webAuthClient } from '@/lib/auth/webAuthClient';

import { PageToaster } from './PageToaster';
import { TitleBarShell } from './TitleBarShell';

const NEXT_LOOK_MS = 10_000;

/** Without an answer about the session there is no telling which page to show. The next answer leads on. */
export function SessionErrorScreen({ error }: { error: unknown }) {
  const { refetch } = webAuthClient.useSession();
  const lookAgain = useEffectEvent(() => void refetch());
  useEffect(() => {
    lookAgain(); // a single request can get lost
    const timer = setInterval(() => lookAgain(), NEXT_LOOK_MS);
    return () => clearInterval(timer);
  }, []);

  return (
    <TitleBarShell>
      <ErrorPage error={error} isStandalone />
      <PageToaster />
    </TitleBarShell>
  );
}
