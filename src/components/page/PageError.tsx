import { Button } from '@veltrana/design-system/button';
import type { ReactNode } from 'react';

import { usePending } from '@/hooks/usePending';
import { connectionHelp } from '@/lib/errorHandling/connectionHelp';

import { Notice } from './Notice';

type PageErrorProps = {
  /** What is missing: "Die Sets konnten nicht geladen werden". */
  title?: string;
  children?: ReactNode;
  error?: unknown;
  /** The button is busy until what it answers has come. */
  onRetry?: () => unknown;
  /** Another attempt runs, whoever began it. */
  isRetrying?: boolean;
  retryLabel?: string;
  /** A code to quote. */
  reference?: ReactNode;
};

export function PageError({
  title,
  children,
  error,
  onRetry,
  isRetrying,
  retryLabel = 'Erneut versuchen',
  reference,
}: PageErrorProps) {
  const [isTrying, run] = usePending();
  const missing = title ? '' : 'Die Daten konnten nicht geladen werden. ';
  return (
    <Notice
      variant="scarlet"
      title={title ?? 'Da ist etwas schiefgelaufen'}
      actions={
        onRetry && (
          <>
            <Button
              type="button"
              variant="secondary"
              size="sm"
              loading={isRetrying || isTrying}
              onClick={() => void run(async () => onRetry())}
            >
              {retryLabel}
            </Button>
            {reference}
          </>
        )
      }
    >
      {children ?? `${missing}${connectionHelp(error) ?? 'Bitte versuche es noch einmal.'}`}
    </Notice>
  );
}
