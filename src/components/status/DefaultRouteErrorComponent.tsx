/*
 * Turns a route failure from the router into the error screen, with retry props from
 * useRouteRetry.
 */
import type { ErrorComponentProps } from '@tanstack/react-router';

import { ClientErrorScreen } from './ClientErrorScreen';
import { useRouteRetry } from './useRouteRetry';

export function DefaultRouteErrorComponent(failure: ErrorComponentProps) {
  return <ClientErrorScreen error={failure.error} {...useRouteRetry(failure)} />;
}
