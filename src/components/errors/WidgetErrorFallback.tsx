import { Button } from '@veltrana/design-system/button';

import { Notice } from '@/components/page/Notice';

import { ErrorReferenceNotice } from './ErrorReferenceNotice';
import { useErrorReference } from './useErrorReference';

export type ErrorFallbackProps = { error: unknown; reset: () => void };

/** Stands in for a part of the page that failed. */
export function WidgetErrorFallback({ error, reset }: ErrorFallbackProps) {
  const reference = useErrorReference(error);

  return (
    <Notice
      variant="scarlet"
      title="Dieser Teil konnte nicht angezeigt werden"
      actions={
        <>
          <Button type="button" variant="secondary" size="sm" onClick={reset}>
            Erneut versuchen
          </Button>
          {reference && <ErrorReferenceNotice reference={reference} source="widget-fallback" align="start" />}
        </>
      }
    >
      Der Rest der Seite funktioniert weiter.
    </Notice>
  );
}
