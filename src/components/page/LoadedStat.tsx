import { StatCard } from '@veltrana/design-system/stat-card';
import type { ComponentProps, ReactNode } from 'react';

import { isMissing, type Loadable, retryOf } from '@/lib/api/loadable';

import { NotLoaded } from './NotLoaded';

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

  return (
    <StatCard value="–" className="**:data-[slot=card-content]:mt-0" {...card}>
      <div className="relative">
        <div className="invisible">{children(outline)}</div>
        <div className="absolute inset-x-0 -top-3">
          <NotLoaded {...retryOf(query)} />
        </div>
      </div>
    </StatCard>
  );
}
