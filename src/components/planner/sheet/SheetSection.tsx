/*
 * Gives the sections of the sheet their common look: one component for a section under a fixed
 * heading, one for the clickable row of a section that folds. The second holds no state and has to
 * sit inside a `Collapsible`, which does the folding.
 */
import { CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import type { ReactNode } from 'react';

import { FoldChevron } from '../kit/FoldChevron';

export function SheetSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className="flex flex-col gap-3">
      <Eyebrow>{title}</Eyebrow>
      {children}
    </section>
  );
}

/** The row that folds a section; `meta` says what is in it. */
export function SheetSectionTrigger({ children, meta }: { children: ReactNode; meta?: ReactNode }) {
  // `meta` is left out when it is false or an empty string. A bare 0 would be printed outside the
  // styled span, so a caller with a count turns 0 into words first, as the history section does.
  return (
    <CollapsibleTrigger className="group/trigger outline-ring -my-1 flex w-full items-center gap-2 rounded-sm py-1 text-left focus-visible:outline-2">
      <FoldChevron />
      <span className="type-label text-muted-foreground">{children}</span>
      {meta && <span className="text-muted-foreground ml-auto text-xs tabular-nums">{meta}</span>}
    </CollapsibleTrigger>
  );
}
