import { useQueryErrorResetBoundary } from '@tanstack/react-query';
import { type ErrorComponentProps, useRouter } from '@tanstack/react-router';
import { useEffect } from 'react';

import { ClientErrorScreen } from './ClientErrorScreen';

export function DefaultRouteErrorComponent({ error, reset }: ErrorComponentProps) {
  const router = useRouter();
  const queryErrors = useQueryErrorResetBoundary();

  // Failed queries are fetched again when their screens mount.
  useEffect(() => queryErrors.reset(), [queryErrors]);

  function retry() {
    reset();
    void router.invalidate();
  }
  return <ClientErrorScreen error={error} onRetry={retry} />;
}
