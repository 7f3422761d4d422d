import { Button } from '@veltrana/design-system/button';
import { StatCard } from '@veltrana/design-system/stat-card';
import type { ComponentProps, ReactNode } from 'react';

import { isMissing, type Loadable, retryOf } from '@/lib/api/loadable';

type LoadedStatProps<Data> = Omit<ComponentProps<typeof StatCard>, 'children' | 'loading' | 'value'> & {
  query: Loadable<Data>;
  /** Holds the place of what comes, and is never read. */
  outline: Data;
  value: (data: Data) => ReactNode;
  children: (data: Data) => ReactNode;
};

/** A figure as `Loaded` shows a screen: one that could not be loaded is a dash, never zero. */
export function LoadedStat<Data>({ query, outline, value, children, ...card }: LoadedStatProps<Data>) {
  const { data = outline } = query;
  if (!isMissing(query)) {
    return (
      <StatCard loading={query.data === undefined} value={value(data)} {...card}>
        {children(data)}
      </StatCard>
    );
  }

  const { onRetry, isRetrying } = retryOf(query);
  return (
    <StatCard value="–" {...card}>
      <div className="relative">
        <div className="invisible">{children(outline)}</div>
        <div className="absolute inset-0 flex flex-col items-start justify-end gap-1 text-sm">
          <p className="text-muted-foreground">Nicht geladen</p>
          <Button type="button" variant="link" size="sm" loading={isRetrying} onClick={onRetry}>
            Erneut versuchen
          </Button>
        </div>
      </div>
    </StatCard>
  );
}
