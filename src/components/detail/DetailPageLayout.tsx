import type { ReactNode } from 'react';

import { AppShellPage } from '@/components/app-shell/app-shell';
import { LernplanBanner } from '@/components/content/LernplanBanner';
import { LibraryMobileNav } from '@/components/library/LibraryMobileNav';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { DetailScreen } from './DetailScreen';

type DetailPageLayoutProps = {
  contentId: string;
  /** Names the window, too. */
  title: string;
  children: ReactNode;
};

/** The frame of every page of the library that is about one piece of content. */
export function DetailPageLayout({ contentId, title, children }: DetailPageLayoutProps) {
  usePageTitleUpdate(title);
  return (
    <AppShellPage>
      <LibraryMobileNav activeContentId={contentId} />
      <LernplanBanner />
      <DetailScreen>{children}</DetailScreen>
    </AppShellPage>
  );
}
