import { useLocation } from '@tanstack/react-router';
import { useArrivingSidebar } from '@veltrana/design-system/sidebar';
import { use, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';

import { removeInitialShell } from '@/utils/removeInitialShell';
import { firstPathSegment, isSidebarSegment, layoutKindForPath, readStoredSidebar } from '@/utils/shellKind';

import { AppShellPage } from './app-shell';
import { LevelTwoSidebarContext } from './sidebar/LevelTwoSidebarSlot';
import { SectionChipsSkeleton, SidebarSkeleton } from './skeletons/AppShellSkeleton';
import { FrameSkeleton } from './skeletons/FrameSkeleton';
import { PageSkeleton } from './skeletons/PageSkeleton';

/** What the router shows while a page takes its time: within the app's frame what changes there, otherwise all of it. */
export function RoutePendingComponent() {
  const frame = use(LevelTwoSidebarContext);
  const { pathname } = useLocation();
  useLayoutEffect(removeInitialShell, []);

  if (!frame) return <PendingFrame pathname={pathname} />;
  const isSection = isSidebarSegment(firstPathSegment(pathname));
  return (
    <AppShellPage>
      {isSection && <SectionChipsSkeleton />}
      {isSection && frame.sidebarCount === 0 && <PendingSidebar slot={frame.slot} />}
      <PageSkeleton />
    </AppShellPage>
  );
}

/** The last section's sidebar has gone with its page. Without one in its place, the next page would come and jump. */
function PendingSidebar({ slot }: { slot: HTMLElement | null }) {
  const { open } = useArrivingSidebar();
  return slot && open && createPortal(<SidebarSkeleton />, slot);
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
