import type { ReactNode } from 'react';

import { Badge } from './badge';
import { mergeClassNames } from './utils';

type SectionHeadingProps = {
  title: ReactNode;
  /** How many there are below, beside the title. */
  count?: ReactNode;
  subtitle?: ReactNode;
  actions?: ReactNode;
  /** The title's, so that a link leads to the section and the section can be named by it. */
  id?: string;
  className?: string;
};

export function SectionHeading({ title, count, subtitle, actions, id, className }: SectionHeadingProps) {
  return (
    <div
      className={mergeClassNames(
        'mb-4 flex flex-wrap items-baseline justify-between gap-x-3 gap-y-2',
        className,
      )}
    >
      <div className="min-w-0 flex-1 basis-48">
        <h2 id={id} className="type-section-title inline">
          {title}
        </h2>
        {count !== undefined && <Badge className="ml-2 align-[0.125rem] tabular-nums">{count}</Badge>}
        {subtitle && <p className="type-meta mt-0.5 wrap-anywhere">{subtitle}</p>}
      </div>
      {actions && <div className="flex items-baseline gap-2">{actions}</div>}
    </div>
  );
}
