/*
 * Lays out one labelled section of a list, and a placeholder with the same outline of a heading
 * line above rows. Both are stateless and take their label from the caller.
 */
import { Item, ItemGroup } from '@veltrana/design-system/item';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ReactNode } from 'react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';

/** A stretch of a long list, under the day or the age that its entries share. */
export function ListGroup({ label, children }: { label: string; children: ReactNode }) {
  // "Letzte Woche" becomes "gruppe-letzte-woche". The section takes its name from this id, so
  // labels must differ within a page.
  const id = `gruppe-${label.toLowerCase().replaceAll(' ', '-')}`;
  return (
    <section aria-labelledby={id}>
      <h2 id={id} className="type-label text-muted-foreground mb-2">
        {label}
      </h2>
      <ItemGroup>{children}</ItemGroup>
    </section>
  );
}

/** Holds the place of the first group. */
export function ListGroupSkeleton({ label }: { label: string }) {
  // The number of rows is fixed, whatever comes later. They are hidden from assistive technology,
  // so the wrapper's region props have to speak for them.
  return (
    <div {...loadingRegion(label)}>
      <Skeleton className="mb-2 h-4 w-32" />
      <ItemGroup role="presentation" aria-hidden>
        {[1, 2, 3, 4, 5].map((row) => (
          <Item key={row} role="presentation">
            <Skeleton className="size-9" />
            <div className="flex flex-1 flex-col gap-2">
              <Skeleton className="h-4 w-3/5" />
              <Skeleton className="h-3 w-2/5" />
            </div>
            <Skeleton className="h-3 w-10" />
          </Item>
        ))}
      </ItemGroup>
    </div>
  );
}
