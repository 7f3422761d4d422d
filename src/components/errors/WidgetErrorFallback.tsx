import { Button } from '@veltrana/design-system/button';
import type { ReactNode } from 'react';

import { Notice } from '@/components/page/Notice';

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

type FailureNoticeProps = {
  error: unknown;
  title: string;
  isRetrying?: boolean;
  onRetry: () => void;
  children: ReactNode;
};

/** Tells of a failure beside what still works, with a code to quote. */
export function FailureNotice({ error, title, isRetrying, onRetry, children }: FailureNoticeProps) {
  const reference = useErrorReference(error);
  return (
    <Notice
      variant="scarlet"
      title={title}
      actions={
        <>
          <Button type="button" variant="secondary" size="sm" loading={isRetrying} onClick={onRetry}>
            Erneut versuchen
          </Button>
          {reference && <ErrorReferenceNotice reference={reference} source="widget-fallback" align="start" />}
        </>
      }
    >
      {children}
    </Notice>
  );
}
