import { Link, type LinkProps } from '@tanstack/react-router';
import {
  Breadcrumb,
  BreadcrumbItem,
  BreadcrumbLink,
  BreadcrumbList,
  BreadcrumbPage,
  BreadcrumbSeparator,
} from '@veltrana/design-system/breadcrumb';
import { type ComponentProps, Fragment, type ReactNode } from 'react';

import { AppShellPage } from '@/components/app-shell/app-shell';
import { PageHeaderDescription } from '@/components/app-shell/layout-kit/page-header';
import { SectionPageHeader } from '@/components/page/SectionPageHeader';
import { Trail } from '@/components/page/Trail';
import { useIsMobile } from '@/hooks/use-mobile';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { FlashcardsMobileNav } from './sidebar/FlashcardsMobileNav';

type FlashcardsPageProps = {
  /** Of the window. */
  title: string;
  width?: ComponentProps<typeof AppShellPage>['width'];
  children: ReactNode;
};

/** The frame of every page of the flashcards, with their section bar on phones. */
export function FlashcardsPage({ title, width = 'wide', children }: FlashcardsPageProps) {
  usePageTitleUpdate(title);
  return (
    <AppShellPage width={width}>
      <FlashcardsMobileNav />
      {children}
    </AppShellPage>
  );
}

/** A step of the way to a page. Without a link it is the page itself. */
export type FlashcardsCrumb = { key: string; label: string; link?: Pick<LinkProps, 'to' | 'params'> };

type FlashcardsPageHeaderProps = {
  title: ReactNode;
  /** Without one, the page belongs to the area's first level. */
  trail?: readonly FlashcardsCrumb[];
  description?: ReactNode;
  /** One line of facts. */
  meta?: ReactNode;
  actions?: ReactNode;
};

export function FlashcardsPageHeader({ trail, meta, ...header }: FlashcardsPageHeaderProps) {
  const isMobile = useIsMobile();
  return (
    <SectionPageHeader
      section="Karteikarten"
      trail={
        trail &&
        (isMobile ? (
          // A second line would push the page down when the set arrives.
          <Trail trail={trail} renderLink={({ label, link }) => <Link {...link}>{label}</Link>} />
        ) : (
          <FlashcardsBreadcrumb trail={trail} />
        ))
      }
      {...header}
    >
      {meta && <PageHeaderDescription className="tabular-nums">{meta}</PageHeaderDescription>}
    </SectionPageHeader>
  );
}

/** All levels stay in sight: a set is known by where it lies. */
export function FlashcardsBreadcrumb({ trail }: { trail: readonly FlashcardsCrumb[] }) {
  return (
    <Breadcrumb>
      <BreadcrumbList>
        {trail.map(({ key, label, link }, index) => (
          <Fragment key={key}>
            {index > 0 && <BreadcrumbSeparator />}
            <BreadcrumbItem>
              {link ? (
                <BreadcrumbLink asChild>
                  <Link {...link}>{label}</Link>
                </BreadcrumbLink>
              ) : (
                <BreadcrumbPage>{label}</BreadcrumbPage>
              )}
            </BreadcrumbItem>
          </Fragment>
        ))}
      </BreadcrumbList>
    </Breadcrumb>
  );
}
