/*
 * Shows the not-found page for errors identified as such and passes all others on to ErrorPage
 * unchanged.
 */
import { hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';

import { ErrorPage, type ErrorPageProps } from './ErrorPage';
import { NotFoundPage } from './NotFoundPage';

export function ClientErrorScreen(props: ErrorPageProps) {
  if (hasClientErrorIdentifier(props.error, 'not-found')) return <NotFoundPage />;
  return <ErrorPage {...props} />;
}
