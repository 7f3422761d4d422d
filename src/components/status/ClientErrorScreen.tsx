import { hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';

import { ErrorPage } from './ErrorPage';
import { NotFoundPage } from './NotFoundPage';

export function ClientErrorScreen({ error, onRetry }: { error: unknown; onRetry: () => void }) {
  if (hasClientErrorIdentifier(error, 'not-found')) return <NotFoundPage />;
  return <ErrorPage error={error} onRetry={onRetry} />;
}
