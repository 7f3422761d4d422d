import { ErrorPage } from '@/components/status/ErrorPage';

import { TitleBarShell } from './TitleBarShell';

/** Without an answer about the session there is no telling which page to show. */
export function SessionErrorScreen({ error }: { error: unknown }) {
  return (
    <TitleBarShell>
      <ErrorPage error={error} isStandalone />
    </TitleBarShell>
  );
}
