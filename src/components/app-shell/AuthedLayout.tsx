import './screens.css';
// The first call of a screen would have to wait for it.
import '@/lib/api/links';
import { getRouteApi, Outlet, useMatches } from '@tanstack/react-router';
import { TooltipProvider } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';

import { useIsMobile } from '@/hooks/use-mobile';
import { useAuthState } from '@/hooks/useAuthState';
import { usePageSettled } from '@/hooks/usePageSettled';
import { hasOwnTitleBar, isDesktop } from '@/lib/desktop/bridge';
import { useIsSupportView } from '@/lib/support-view/supportView.store';
import { lazyPart } from '@/utils/lazyPart';
import { AUTHED_ROUTES_WITHOUT_APP_SHELL } from '@/utils/shellKind';

import { Lightbox } from '../content/rich-text/Lightbox';
import { OptionalPart } from '../errors/OptionalPart';
import { AppEdge, STEADY_WIDTH_CLASS } from './app-shell';
import { AppShellProvider } from './AppShellProvider';
import { SidebarToggleRegistrar } from './desktop/SidebarToggleRegistrar';
import { FeedbackTab } from './edge-tabs/FeedbackTab';
import { ScrollToTopButton } from './edge-tabs/ScrollToTopButton';
import { ActiveUserMarker } from './keepers/ActiveUserMarker';
import { ActivityPing } from './keepers/ActivityPing';
import { MeilisearchProvider } from './keepers/MeilisearchProvider';
import { PastedTextGuard } from './keepers/PastedTextGuard';
import { SseEventsKeeper } from './keepers/SseEventsKeeper';
import { StrayFileGuard } from './keepers/StrayFileGuard';
import { BottomTabBar } from './phone/BottomTabBar';
import { MobileTopBar } from './phone/MobileTopBar';
import { AppRailNav } from './rail/AppRailNav';
import { LevelTwoSidebarProvider, LevelTwoSidebarSlot } from './sidebar/LevelTwoSidebarSlot';
import { SkipToContent } from './SkipToContent';
import { SupportViewBanner } from './support-view/SupportViewBanner';

const DesktopParts = lazyPart(() => import('./desktop/DesktopParts').then(({ DesktopParts: part }) => part));

const DesktopHistoryButtons = lazyPart(() =>
  import('./desktop/DesktopHistoryButtons').then(({ DesktopHistoryButtons: part }) => part),
);

const authedRoute = getRouteApi('/_authed');

/** Everything that needs a session: the frame around the page, and what runs beside every page. */
export function AuthedLayout() {
  const { user } = authedRoute.useLoaderData();
  if (!user) throw new Error('User not found in authed route');
  // What a screen holds, typed text above all, is not for somebody whom another tab has signed in.
  return <PersonsLayout key={user.id} userId={user.id} />;
}

function PersonsLayout({ userId }: { userId: string }) {
  const isSupportView = useIsSupportView();
  const hasOwnFrame = useMatches({
    select: (matches) => matches.some(({ routeId }) => AUTHED_ROUTES_WITHOUT_APP_SHELL.includes(routeId)),
  });

  return (
    // Here and not around every page: those for signing in show no labels, and load sooner without them.
    <TooltipProvider>
      <MeilisearchProvider>
        <Lightbox />
        <StrayFileGuard />
        <PastedTextGuard />
        {isSupportView ? <SupportViewBanner /> : <UserKeepers userId={userId} />}
        {isDesktop && (
          <OptionalPart name="desktop-parts">
            <DesktopParts />
          </OptionalPart>
        )}
        {hasOwnFrame ? <Outlet /> : <FramedPage />}
      </MeilisearchProvider>
    </TooltipProvider>
  );
}

/**
 * Nobody waits for these: the first page comes before them. They travel with the frame all the same, as a page that has
 * lost their file would count no learning time and hear no news for as long as it is open.
 */
function UserKeepers({ userId }: { userId: string }) {
  const isPageSettled = usePageSettled();
  if (!isPageSettled) return null;
  return (
    <>
      <ActivityPing />
      <SseEventsKeeper userId={userId} />
      <ActiveUserMarker />
    </>
  );
}

/** The ways to all areas beside the page, or above and below it. */
function FramedPage() {
  const { isAuthenticated } = useAuthState();
  const isSupportView = useIsSupportView();
  const isMobile = useIsMobile(); // not by style rules alone: each new page draws these bars anew, also hidden ones

  return (
    <>
      <SkipToContent />
      <AppEdge>
        {isAuthenticated && !isSupportView && <FeedbackTab />}
        <ScrollToTopButton />
      </AppEdge>
      {isMobile && <MobileTopBar />}
      <LevelTwoSidebarProvider>
        <AppShellProvider className={mergeClassNames('flex-1 max-lg:min-h-0', STEADY_WIDTH_CLASS)}>
          {isDesktop && <SidebarToggleRegistrar />}
          {hasOwnTitleBar && (
            <OptionalPart name="title-bar">
              <DesktopHistoryButtons />
            </OptionalPart>
          )}
          {!isMobile && <AppRailNav />}
          <LevelTwoSidebarSlot />
          {/* Staff see pages to their end, too, above the support view's banner. */}
          <div
            data-app-content=""
            className={mergeClassNames('flex min-w-0 flex-1 flex-col', isSupportView && 'pb-44')}
          >
            <Outlet />
          </div>
        </AppShellProvider>
      </LevelTwoSidebarProvider>
      {isMobile && <BottomTabBar />}
    </>
  );
}
