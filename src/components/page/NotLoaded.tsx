import { Button } from '@veltrana/design-system/button';

import type { retryOf } from '@/lib/api/loadable';

/** A failure where `PageError` would not fit: inside a card, beside what is there. */
export function NotLoaded({ onRetry, isRetrying }: ReturnType<typeof retryOf>) {
  return (
    <div className="flex flex-col items-start gap-1 text-sm">
      <p className="text-muted-foreground">Nicht geladen</p>
      <Button type="button" variant="link" size="sm" loading={isRetrying} onClick={onRetry}>
        Erneut versuchen
      </Button>
    </div>
  );
}
