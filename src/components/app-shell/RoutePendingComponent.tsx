import { useLocation } from '@tanstack/react-router';
import { useLayoutEffect, useState } from 'react';

import { removeInitialShell } from '@/utils/removeInitialShell';
import { firstPathSegment, isSidebarSegment, layoutKindForPath, readStoredSidebar } from '@/utils/shellKind';

import { AppShellPage } from './app-shell';
import { useIsInLevelTwoSidebarProvider } from './sidebar/LevelTwoSidebarSlot';
import { SectionChipsSkeleton } from './skeletons/AppShellSkeleton';
import { FrameSkeleton } from './skeletons/FrameSkeleton';
import { PageSkeleton } from './skeletons/PageSkeleton';

/** What the router shows while a page takes its time: within the app's frame only the page, otherwise all of it. */
export function RoutePendingComponent() {
  const hasAppFrame = useIsInLevelTwoSidebarProvider();
  const { pathname } = useLocation();
  useLayoutEffect(removeInitialShell, []);

  if (!hasAppFrame) return <PendingFrame pathname={pathname} />;
  return (
    <AppShellPage>
      {isSidebarSegment(firstPathSegment(pathname)) && <SectionChipsSkeleton />}
      <PageSkeleton />
    </AppShellPage>
  );
}

function PendingFrame({ pathname }: { pathname: string }) {
  const [stored] = useState(readStoredSidebar);

  return (
    <FrameSkeleton
      kind={layoutKindForPath(pathname)}
      sidebar={stored.open && isSidebarSegment(firstPathSegment(pathname))}
      sidebarWidth={stored.width}
    />
  );
}
