import type { ReactNode } from 'react';

import {
  PageHeader,
  PageHeaderActions,
  PageHeaderContent,
  PageHeaderDescription,
  PageHeaderEyebrow,
  PageHeaderNav,
  PageHeaderTitle,
} from '@/components/app-shell/layout-kit/page-header';
import { AppShellSidebarButton } from '@/components/app-shell/sidebar/sidebar-items';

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

export function LibraryPageHeader({ title, trail, badge, actions, children }: LibraryPageHeaderProps) {
  return (
    <PageHeader>
      <PageHeaderNav>
        <AppShellSidebarButton />
      </PageHeaderNav>
      <PageHeaderContent>
        {trail ? (
          // The library alone is never the page itself, but the way back from one that isn't there.
          <LibraryBreadcrumb trail={trail} omitCurrent={trail.length === 1} />
        ) : (
          <PageHeaderEyebrow>Bibliothek</PageHeaderEyebrow>
        )}
        <PageHeaderTitle badge={badge}>{title}</PageHeaderTitle>
        {children && <PageHeaderDescription>{children}</PageHeaderDescription>}
      </PageHeaderContent>
      {actions && <PageHeaderActions phone="below">{actions}</PageHeaderActions>}
    </PageHeader>
  );
}
