import type { ComponentProps, ReactNode } from 'react';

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

type SectionPageHeaderProps = Pick<ComponentProps<typeof PageHeaderActions>, 'phone'> & {
  title: ReactNode;
  /** Beside the title. */
  badge?: ReactNode;
  /** Its name stands above the title, unless there is a trail. */
  section?: string;
  trail?: ReactNode;
  description?: ReactNode;
  actions?: ReactNode;
  /** Leads back to where the page belongs. */
  backLink?: ReactNode;
  /** Below the description. */
  children?: ReactNode;
};

/** On top of a page that has its section's sidebar beside it. */
export function SectionPageHeader({
  title,
  badge,
  section,
  trail,
  description,
  actions,
  phone = 'below',
  backLink,
  children,
}: SectionPageHeaderProps) {
  return (
    <PageHeader>
      <PageHeaderNav>
        <AppShellSidebarButton />
        {backLink}
      </PageHeaderNav>
      <PageHeaderContent>
        {trail ?? (section && <PageHeaderEyebrow>{section}</PageHeaderEyebrow>)}
        <PageHeaderTitle badge={badge}>{title}</PageHeaderTitle>
        {description && <PageHeaderDescription>{description}</PageHeaderDescription>}
        {children}
      </PageHeaderContent>
      {actions && (
        <PageHeaderActions phone={phone} className="flex-wrap">
          {actions}
        </PageHeaderActions>
      )}
    </PageHeader>
  );
}
