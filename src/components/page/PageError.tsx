import { Button } from '@veltrana/design-system/button';
import { type ReactNode, useState } from 'react';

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
};

export function PageError({ title, children, error, onRetry, isRetrying }: PageErrorProps) {
  const [isTrying, setIsTrying] = useState(false);

  async function tryAgain() {
    setIsTrying(true);
    await onRetry?.();
    setIsTrying(false);
  }

  const missing = title ? '' : 'Die Daten konnten nicht geladen werden. ';
  return (
    <Notice
      variant="scarlet"
      title={title ?? 'Da ist etwas schiefgelaufen'}
      actions={
        onRetry && (
          <Button
            type="button"
            variant="secondary"
            size="sm"
            loading={isRetrying || isTrying}
            onClick={() => void tryAgain()}
          >
            Erneut versuchen
          </Button>
        )
      }
    >
      {children ?? `${missing}${connectionHelp(error) ?? 'Bitte versuche es noch einmal.'}`}
    </Notice>
  );
}
