import type { ReactNode } from 'react';

type ContentSectionHeaderProps = {
  title: string;
  /** Of the heading, so that the section can be named by it. */
  id?: string;
  level?: 2 | 3;
  description?: string;
  /** At the far end: a fact, or a link to more. */
  aside?: ReactNode;
};

/** Introduces a section of a page that mixes contents. */
export function ContentSectionHeader({
  title,
  id,
  level = 2,
  description,
  aside,
}: ContentSectionHeaderProps) {
  const Heading = level === 3 ? 'h3' : 'h2';
  return (
    <div className="flex min-h-8 flex-wrap items-baseline justify-between gap-x-4 gap-y-1">
      <div className="min-w-0">
        <Heading id={id} className="type-section-title">
          {title}
        </Heading>
        {description && <p className="type-meta mt-0.5">{description}</p>}
      </div>
      {typeof aside === 'string' ? <p className="type-meta">{aside}</p> : aside}
    </div>
  );
}
