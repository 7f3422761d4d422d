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
import { useIsMobile } from '@/hooks/use-mobile';
import type { CollectionCrumb } from '@/lib/personal-space/breadcrumbs';

import { CollectionBreadcrumb } from './CollectionBreadcrumb';

type PersonalSpacePageHeaderProps = {
  title: ReactNode;
  /** Beside the title. */
  badge?: ReactNode;
  /** Without one, the page belongs to the area's first level. */
  trail?: readonly CollectionCrumb[];
  actions?: ReactNode;
  /** One line about the place. */
  children?: ReactNode;
};

/** On top of every page of the personal space, documents included. */
export function PersonalSpacePageHeader({
  title,
  badge,
  trail,
  actions,
  children,
}: PersonalSpacePageHeaderProps) {
  const isMobile = useIsMobile();
  const path = trail && <CollectionBreadcrumb trail={trail} />;
  return (
    <PageHeader>
      {/* On phones it needs the whole line, also beside the actions. */}
      {isMobile && path && <div className="-mb-3 w-full">{path}</div>}
      <PageHeaderNav>
        <AppShellSidebarButton />
      </PageHeaderNav>
      <PageHeaderContent>
        {!path ? <PageHeaderEyebrow>Collections</PageHeaderEyebrow> : !isMobile && path}
        <PageHeaderTitle badge={badge}>{title}</PageHeaderTitle>
        {children && <PageHeaderDescription>{children}</PageHeaderDescription>}
      </PageHeaderContent>
      {actions && <PageHeaderActions>{actions}</PageHeaderActions>}
    </PageHeader>
  );
}
