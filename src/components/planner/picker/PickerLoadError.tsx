import { useTransition } from 'react';

import { PageError } from '@/components/page/PageError';

type PickerLoadErrorProps = { title: string; onRetry: () => Promise<unknown> };

export function PickerLoadError({ title, onRetry }: PickerLoadErrorProps) {
  const [isRetrying, startRetry] = useTransition();
  return (
    <PageError
      title={title}
      isRetrying={isRetrying}
      onRetry={() =>
        startRetry(async () => {
          await onRetry();
        })
      }
    />
  );
}
