import { Link, type LinkProps } from '@tanstack/react-router';
import type { ReactNode } from 'react';

import {
  PageHeader,
  PageHeaderActions,
  PageHeaderContent,
  PageHeaderDescription,
  PageHeaderNav,
  PageHeaderTitle,
} from '@/components/app-shell/layout-kit/page-header';
import { AppShellSidebarButton } from '@/components/app-shell/sidebar/sidebar-items';
import { Trail } from '@/components/page/Trail';

type LearningPathsPageHeaderProps = {
  title: string;
  description: string;
  /** The way here. What has no link is the page itself. */
  breadcrumb?: readonly { label: string; link?: LinkProps }[];
  /** Beside the title. */
  badge?: ReactNode;
  action?: ReactNode;
};

export function LearningPathsPageHeader({
  title,
  description,
  breadcrumb,
  badge,
  action,
}: LearningPathsPageHeaderProps) {
  return (
    <PageHeader>
      <PageHeaderNav>
        <AppShellSidebarButton />
      </PageHeaderNav>
      <PageHeaderContent>
        {breadcrumb && (
          <Trail
            trail={breadcrumb}
            renderLink={({ label, link }) => (
              <Link activeOptions={{ exact: true }} {...link}>
                {label}
              </Link>
            )}
          />
        )}
        <PageHeaderTitle badge={badge}>{title}</PageHeaderTitle>
        <PageHeaderDescription>{description}</PageHeaderDescription>
      </PageHeaderContent>
      {action && <PageHeaderActions phone="below">{action}</PageHeaderActions>}
    </PageHeader>
  );
}
