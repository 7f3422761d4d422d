import { Button } from '@veltrana/design-system/button';
import type { ReactNode } from 'react';

import { Notice } from './Notice';

type PageErrorProps = {
  /** What is missing: "Die Sets konnten nicht geladen werden". */
  title?: string;
  children?: ReactNode;
  onRetry?: () => void;
  isRetrying?: boolean;
};

export function PageError({ title, children, onRetry, isRetrying }: PageErrorProps) {
  const missing = title ? '' : 'Die Daten konnten nicht geladen werden. ';
  return (
    <Notice
      variant="scarlet"
      title={title ?? 'Da ist etwas schiefgelaufen'}
      actions={
        onRetry && (
          <Button type="button" variant="secondary" size="sm" loading={isRetrying} onClick={onRetry}>
            Erneut versuchen
          </Button>
        )
      }
    >
      {children ?? `${missing}Bitte versuche es noch einmal.`}
    </Notice>
  );
}
