/*
 * Lays out the header of the learning paths pages: breadcrumb, title with badge, description and
 * an action. Only the title and description are required, and the navigation row, breadcrumb and
 * action are left out when they do not apply.
 */
import { Link, type LinkProps } from '@tanstack/react-router';
import {
  Breadcrumb,
  BreadcrumbItem,
  BreadcrumbLink,
  BreadcrumbList,
  BreadcrumbPage,
  BreadcrumbSeparator,
} from '@veltrana/design-system/breadcrumb';
import { Fragment, type ReactNode } from 'react';

import {
  PageHeader,
  PageHeaderActions,
  PageHeaderContent,
  PageHeaderDescription,
  PageHeaderNav,
  PageHeaderTitle,
} from '@/components/app-shell/layout-kit/page-header';
import { AppShellSidebarButton } from '@/components/app-shell/sidebar-items';
import { useIsMobile } from '@/hooks/use-mobile';

/**
 * Labels also serve as React keys in the breadcrumb, so they must differ within one trail.
 */
type LearningPathsPageHeaderProps = {
  title: string;
  description: string;
  /** The way here. What has no link is the page itself. */
  breadcrumb?: readonly { label: string; link?: LinkProps }[];
  /** Beside the title. */
  badge?: ReactNode;
  /**
   * A falsy value, such as `undefined` from a condition, leaves out the surrounding actions
   * element too.
   */
  action?: ReactNode;
};

export function LearningPathsPageHeader({
  title,
  description,
  breadcrumb,
  badge,
  action,
}: LearningPathsPageHeaderProps) {
  // On mobile the sidebar button is left out.
  const isMobile = useIsMobile();
  // Crumbs with a link keep their width, so a long page title is what gets truncated. Exact
  // matching keeps a parent crumb such as `/learning-paths` from counting as active on the pages
  // below it. The link's own props are spread after it and can override this.
  return (
    <PageHeader>
      {!isMobile && (
        <PageHeaderNav>
          <AppShellSidebarButton />
        </PageHeaderNav>
      )}
      <PageHeaderContent>
        {breadcrumb && (
          <Breadcrumb className="min-w-0">
            <BreadcrumbList className="flex-nowrap">
              {breadcrumb.map(({ label, link }, index) => (
                <Fragment key={label}>
                  {index > 0 && <BreadcrumbSeparator />}
                  <BreadcrumbItem className={link && 'shrink-0'}>
                    {link ? (
                      <BreadcrumbLink asChild>
                        <Link activeOptions={{ exact: true }} {...link}>
                          {label}
                        </Link>
                      </BreadcrumbLink>
                    ) : (
                      <BreadcrumbPage className="truncate">{label}</BreadcrumbPage>
                    )}
                  </BreadcrumbItem>
                </Fragment>
              ))}
            </BreadcrumbList>
          </Breadcrumb>
        )}
        <PageHeaderTitle badge={badge}>{title}</PageHeaderTitle>
        <PageHeaderDescription>{description}</PageHeaderDescription>
      </PageHeaderContent>
      {action && <PageHeaderActions phone="below">{action}</PageHeaderActions>}
    </PageHeader>
  );
}
