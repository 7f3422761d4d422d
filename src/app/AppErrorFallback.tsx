import { useLayoutEffect } from 'react';

import { removeInitialShell } from '@/boot/removeInitialShell';
import type { ErrorFallbackProps } from '@/components/errors/WidgetErrorFallback';
import { ErrorPage } from '@/components/status/ErrorPage';

/** The last resort, when not even the router could render. */
export function AppErrorFallback({ error }: Pick<ErrorFallbackProps, 'error'>) {
  useLayoutEffect(removeInitialShell, []);
  return <ErrorPage error={error} isStandalone />;
}
