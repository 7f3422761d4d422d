import type { ErrorComponentProps } from '@tanstack/react-router';

import { ClientErrorScreen } from './ClientErrorScreen';
import { useRouteRetry } from './useRouteRetry';

export function DefaultRouteErrorComponent({ error, reset }: ErrorComponentProps) {
  return <ClientErrorScreen error={error} onRetry={useRouteRetry(reset)} />;
}
