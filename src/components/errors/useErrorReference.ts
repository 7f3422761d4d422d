import { useSyncExternalStore } from 'react';

import { type ErrorReference, findErrorReference } from '@/lib/errorHandling/errorReference';
import { getErrorReference } from '@/lib/monitoring';
import { reportedEvents } from '@/lib/reportedEvents';

/** What the user can quote about an error. It may come a moment later, with the error's report. */
export function useErrorReference(error: unknown): ErrorReference | undefined {
  useSyncExternalStore(reportedEvents.subscribe, () =>
    typeof error === 'object' && error !== null ? getErrorReference(error) : undefined,
  );
  return findErrorReference(error);
}
