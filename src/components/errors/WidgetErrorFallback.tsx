/*
 * Shows a failed part of the page as a `PageError` with a retry, and adds the code to quote once
 * the error has a reference.
 */
import type { ComponentProps } from 'react';

import { PageError } from '@/components/page/PageError';

import { ErrorReferenceNotice } from './ErrorReferenceNotice';
import { useErrorReference } from './useErrorReference';

export type ErrorFallbackProps = { error: unknown; reset: () => void };

/** Stands in for a part of the page that failed. */
export function WidgetErrorFallback({ error, reset }: ErrorFallbackProps) {
  return (
    <FailureNotice error={error} title="Dieser Teil konnte nicht angezeigt werden" onRetry={reset}>
      Der Rest der Seite funktioniert weiter.
    </FailureNotice>
  );
}

/** A `PageError` with a code to quote. */
export function FailureNotice(props: ComponentProps<typeof PageError>) {
  // May be undefined at first; the hook rerenders the notice when a report brings the reference.
  // Below, `reference` follows the spread, so it wins over one in the props.
  const reference = useErrorReference(props.error);
  return (
    <PageError
      {...props}
      reference={
        reference && <ErrorReferenceNotice reference={reference} source="widget-fallback" align="start" />
      }
    />
  );
}
