import type { ReactNode } from 'react';

import { SectionPageHeader } from '@/components/page/SectionPageHeader';

import { LibraryBreadcrumb, type LibraryCrumb } from './LibraryBreadcrumb';

type LibraryPageHeaderProps = {
  title: ReactNode;
  /** Without one, the page belongs to the library's first level. */
  trail?: readonly LibraryCrumb[];
  /** Beside the title. */
  badge?: ReactNode;
  actions?: ReactNode;
  /** One line of facts. */
  children?: ReactNode;
};

export function LibraryPageHeader({ trail, children, ...header }: LibraryPageHeaderProps) {
  return (
    <SectionPageHeader
      section="Bibliothek"
      // The library alone is never the page itself, but the way back from one that isn't there.
      trail={trail && <LibraryBreadcrumb trail={trail} omitCurrent={trail.length === 1} />}
      description={children}
      {...header}
    />
  );
}
