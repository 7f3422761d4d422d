import { Link, type LinkProps } from '@tanstack/react-router';
import {
  Breadcrumb,
  BreadcrumbItem,
  BreadcrumbLink,
  BreadcrumbList,
  BreadcrumbPage,
  BreadcrumbSeparator,
} from '@veltrana/design-system/breadcrumb';
import { Button } from '@veltrana/design-system/button';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ArrowLeft, Plus } from 'lucide-react';
import { Fragment, type MouseEvent, type ReactNode } from 'react';

import {
  PageHeader,
  PageHeaderActions,
  PageHeaderContent,
  PageHeaderDescription,
  PageHeaderEyebrow,
  PageHeaderNav,
  PageHeaderTitle,
} from '@/components/app-shell/layout-kit/page-header';
import { AppShellSidebarButton } from '@/components/app-shell/sidebar-items';
import { useIsMobile } from '@/hooks/use-mobile';
import { firstStepsHint } from '@/lib/first-steps/firstStepsHint';

type CrumbLink = Pick<LinkProps, 'to' | 'params' | 'search'>;

/** A step of a page's trail. Without a link it is the page itself. */
export type ForumCrumb = { label: string; link?: CrumbLink };

/** Where every trail starts. */
export const FORUM_ROOT_CRUMB: ForumCrumb = { label: 'Forum', link: { to: '/forum' } };

type ForumPageHeaderProps = {
  title: ReactNode;
  /** Beside the title. */
  badge?: ReactNode;
  description?: ReactNode;
  /** Without them the page belongs to the forum's first level. */
  breadcrumbs?: readonly ForumCrumb[];
  onAskQuestion?: (event: MouseEvent<HTMLButtonElement>) => void;
};

export function ForumPageHeader({
  title,
  badge,
  description,
  breadcrumbs = [],
  onAskQuestion,
}: ForumPageHeaderProps) {
  const isMobile = useIsMobile();
  const back = breadcrumbs.findLast(({ link }) => link)?.link;

  return (
    <PageHeader>
      {(!isMobile || back) && (
        <PageHeaderNav>
          {!isMobile && <AppShellSidebarButton />}
          {back && <ForumBackLink link={back} />}
        </PageHeaderNav>
      )}
      <PageHeaderContent>
        {breadcrumbs.length > 0 ? (
          <ForumBreadcrumbs crumbs={breadcrumbs} />
        ) : (
          <PageHeaderEyebrow>Forum</PageHeaderEyebrow>
        )}
        <PageHeaderTitle badge={badge}>{title}</PageHeaderTitle>
        {description && <PageHeaderDescription>{description}</PageHeaderDescription>}
      </PageHeaderContent>
      {onAskQuestion && (
        <PageHeaderActions phone="below">
          <Button type="button" onClick={onAskQuestion} {...firstStepsHint('forum-ask')}>
            <Plus aria-hidden />
            Frage stellen
          </Button>
        </PageHeaderActions>
      )}
    </PageHeader>
  );
}

function ForumBreadcrumbs({ crumbs }: { crumbs: readonly ForumCrumb[] }) {
  return (
    <Breadcrumb>
      <BreadcrumbList className="flex-nowrap">
        {crumbs.map(({ label, link }, index) => {
          const isLast = index === crumbs.length - 1;
          return (
            <Fragment key={label}>
              <BreadcrumbItem className={mergeClassNames(!isLast && 'shrink-0')}>
                {link ? (
                  <BreadcrumbLink asChild>
                    <Link {...link}>{label}</Link>
                  </BreadcrumbLink>
                ) : (
                  <BreadcrumbPage className="truncate">{label}</BreadcrumbPage>
                )}
              </BreadcrumbItem>
              {!isLast && <BreadcrumbSeparator />}
            </Fragment>
          );
        })}
      </BreadcrumbList>
    </Breadcrumb>
  );
}

function ForumBackLink({ link }: { link: CrumbLink }) {
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button asChild variant="subtle" size="icon-sm">
          <Link {...link} aria-label="Zurück">
            <ArrowLeft aria-hidden />
          </Link>
        </Button>
      </TooltipTrigger>
      <TooltipContent>Zurück</TooltipContent>
    </Tooltip>
  );
}
