import type { ReactNode } from 'react';

import { mergeClassNames } from './utils';

type SectionHeadingProps = {
  title: ReactNode;
  subtitle?: ReactNode;
  actions?: ReactNode;
  className?: string;
};

export function SectionHeading({ title, subtitle, actions, className }: SectionHeadingProps) {
  return (
    <div className={mergeClassNames('mb-4 flex flex-wrap items-end justify-between gap-3', className)}>
      <div>
        <h2 className="type-section-title">{title}</h2>
        {subtitle && <p className="type-meta mt-0.5 wrap-anywhere">{subtitle}</p>}
      </div>
      {actions && <div className="flex items-center gap-2">{actions}</div>}
    </div>
  );
}
