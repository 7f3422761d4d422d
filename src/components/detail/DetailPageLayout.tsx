import type { ReactNode } from 'react';

import { AppShellPage } from '@/components/app-shell/app-shell';
import { LernplanBanner } from '@/components/content/goals/LernplanBanner';
import { LibraryMobileNav } from '@/components/library/frame/LibraryMobileNav';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { DetailScreen } from './DetailScreen';
import { useContentViewTracking } from './useContentViewTracking';

type DetailPageLayoutProps = {
  contentId: string;
  /** Names the window, too. */
  title: string;
  /** As what the visit counts; without it, it doesn't. */
  viewedAs: Parameters<typeof useContentViewTracking>[1];
  children: ReactNode;
};

/** The frame of every page of the library that is about one piece of content. */
export function DetailPageLayout({ contentId, title, viewedAs, children }: DetailPageLayoutProps) {
  usePageTitleUpdate(title);
  useContentViewTracking(contentId, viewedAs);
  return (
    <AppShellPage>
      <LibraryMobileNav activeContentId={contentId} />
      <LernplanBanner />
      <DetailScreen>{children}</DetailScreen>
    </AppShellPage>
  );
}
