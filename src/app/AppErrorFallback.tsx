import { useLayoutEffect } from 'react';

import type { ErrorFallbackProps } from '@/components/errors/WidgetErrorFallback';
import { ErrorPage } from '@/components/status/ErrorPage';
import { removeInitialShell } from '@/utils/removeInitialShell';

/** The last resort, when not even the router could render. */
export function AppErrorFallback({ error }: Pick<ErrorFallbackProps, 'error'>) {
  useLayoutEffect(removeInitialShell, []);
  return <ErrorPage error={error} isStandalone />;
}
