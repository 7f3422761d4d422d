/*
 * Puts a page's content into the app shell below the forum's section navigation, and hands `title`
 * to a hook instead of rendering it, so a visible heading has to come with `children`.
 */
import type { ReactNode } from 'react';

import { AppShellPage, type AppShellPageWidth } from '@/components/app-shell/app-shell';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { ForumSectionNav } from './ForumSectionNav';

type ForumPageProps = {
  /** Of the window. */
  title: string;
  width: AppShellPageWidth;
  children: ReactNode;
};

export function ForumPage({ title, width, children }: ForumPageProps) {
  usePageTitleUpdate(title);
  return (
    <AppShellPage width={width}>
      <ForumSectionNav />
      {children}
    </AppShellPage>
  );
}
