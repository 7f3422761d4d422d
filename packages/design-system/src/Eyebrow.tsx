import type { ReactNode } from 'react';

import { mergeClassNames } from './utils';

/** The small line above a group of fields or a list. */
export function Eyebrow({ children, className }: { children: ReactNode; className?: string }) {
  return <p className={mergeClassNames('type-label text-muted-foreground', className)}>{children}</p>;
}
