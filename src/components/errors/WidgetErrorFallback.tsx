import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import { TriangleAlert } from 'lucide-react';

import type { ErrorFallbackProps } from './ErrorBoundary';
import { ErrorReferenceNotice } from './ErrorReferenceNotice';
import { useErrorReference } from './useErrorReference';

/** Stands in for a part of the page that failed. */
export function WidgetErrorFallback({ error, reset }: ErrorFallbackProps) {
  const reference = useErrorReference(error);

  return (
    <Alert variant="scarlet">
      <TriangleAlert aria-hidden />
      <AlertTitle>Dieser Teil konnte nicht angezeigt werden</AlertTitle>
      <AlertDescription>
        <p>Der Rest der Seite funktioniert weiter.</p>
        <Button type="button" variant="secondary" size="sm" onClick={reset}>
          Erneut versuchen
        </Button>
        {reference && <ErrorReferenceNotice reference={reference} source="widget-fallback" align="start" />}
      </AlertDescription>
    </Alert>
  );
}
