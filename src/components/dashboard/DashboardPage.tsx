/*
 * Draws the dashboard from four loads that start together: the user, the last viewed content, the
 * learning paths and the webinars. The user and the last viewed content decide between an error, a
 * skeleton and the sections, while the other two only decide when the sections below the
 * statistics become visible. Those sections are mounted before that, so their own requests are
 * already running while a skeleton stands in their place. A refresh of the figures runs beside
 * this whenever the window or the connection comes back.
 */
import { focusManager, onlineManager, useQuery, useQueryClient } from '@tanstack/react-query';
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { useEffect, useState } from 'react';

import { AppShellPage } from '@/components/app-shell/app-shell';
import {
  PageHeader,
  PageHeaderActions,
  PageHeaderContent,
  PageHeaderDescription,
  PageHeaderEyebrow,
  PageHeaderTitle,
} from '@/components/app-shell/layout-kit/page-header';
import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import { PageError } from '@/components/page/PageError';
import { useFocusKeeper } from '@/hooks/useFocusKeeper';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { useToday } from '@/hooks/usePassingTime';
import { accountQueries } from '@/lib/account/queries';
import { isAwaited, isMissing } from '@/lib/api/loadable';
import { retryFailedQueries } from '@/lib/api/retryFailedQueries';
import { useLastViewedContent } from '@/lib/dashboard/lastViewed';
import { useDashboardLearningPaths } from '@/lib/dashboard/learningPaths';
import { useWeeklyStreak } from '@/lib/dashboard/queries';
import { refreshDashboard } from '@/lib/dashboard/refreshDashboard';
import { formatGreeting, formatToday } from '@/lib/dashboard/texts';
import { useActiveWebinars } from '@/lib/dashboard/webinars';
import { useIsWalkthroughVideoVisible } from '@/lib/guidance/walkthroughVideo';

import { DashboardColumns } from './DashboardColumns';
import { DashboardSkeleton } from './DashboardSkeleton';
import { DashboardStats } from './DashboardStats';
import { WebinarCards } from './first-semester/WebinarCards';
import { ContinueLearningCard } from './learning/ContinueLearningCard';
import { DashboardLearningPathsSection } from './learning/DashboardLearningPathsSection';
import { getContentLink } from './links';
import { DashboardOffersCarousel } from './offers/DashboardOffersCarousel';
import { DashboardPersonalSection } from './personal/DashboardPersonalSection';
import { WalkthroughVideoCard } from './welcome/WalkthroughVideoCard';

/** How somebody is doing, what to go on with, and what is new. */
export function DashboardPage() {
  usePageTitleUpdate('Dashboard');
  // Only sets up subscriptions and returns nothing, so the page is drawn the same way whether or
  // not a refresh is running.
  useRefreshOnReturn();
  const focusKeeper = useFocusKeeper();
  const user = useQuery(accountQueries.userDetails());
  const lastViewed = useLastViewedContent();
  // All is asked for at once, also what shows only when the user is known.
  const learningPaths = useDashboardLearningPaths();
  const webinars = useActiveWebinars();
  // Either load still pending counts as pending, because both can add something above the sections
  // that follow.
  const isArranged = useIsArranged(learningPaths.isPending || webinars.isPending);
  // Decides who greets: with the video visible the header is left out, and the name goes to the
  // video card above the statistics instead.
  const isWelcomedByVideo = useIsWalkthroughVideoVisible();
  // Uses || and not ??, so an empty first name falls through to the display name, and an empty
  // display name ends as undefined.
  const name = user.data?.firstName || user.data?.displayName || undefined;

  // The error is tested first, so failed last viewed content replaces the sections even when the
  // user is loaded. Learning paths and webinars take no part in that choice and hand their state
  // to their own section. Webinar cards stand on top only once the paths are known and hold no
  // first semester, so they do not appear there first and move later. When patience runs out with
  // the paths still pending, they are left out until the paths arrive.
  return (
    <AppShellPage width="wide">
      <div ref={focusKeeper} className="contents">
        {!isWelcomedByVideo && (
          <DashboardHeader name={name} isUserLoading={isAwaited(user)} lastViewed={lastViewed} />
        )}
        {isMissing(user) || lastViewed.isError ? (
          <PageError
            title="Dein Dashboard konnte nicht geladen werden"
            onRetry={retryFailedQueries}
            isRetrying={user.isFetching || lastViewed.isRetrying}
          >
            Prüfe deine Verbindung und versuche es noch einmal.
          </PageError>
        ) : isAwaited(user) ? (
          <DashboardSkeleton />
        ) : (
          <>
            {isWelcomedByVideo && <WalkthroughVideoCard name={name} />}
            <DashboardStats />
            {!isArranged && <DashboardSkeleton withStats={false} />}
            {/* Hidden, they load all the same. */}
            <div className={isArranged ? 'contents' : 'hidden'}>
              {!learningPaths.isPending && !learningPaths.ersti && (
                <WebinarCards webinars={webinars.activeWebinars} />
              )}
              <DashboardLearningPathsSection
                learningPaths={learningPaths}
                webinars={webinars}
                onRetry={retryFailedQueries}
              />
              <ErrorBoundary name="offers">
                <DashboardOffersCarousel />
              </ErrorBoundary>
              <DashboardColumns>
                <ContinueLearningCard items={lastViewed.items} isLoading={lastViewed.isLoading} />
                <ErrorBoundary name="personal-section">
                  <DashboardPersonalSection />
                </ErrorBoundary>
              </DashboardColumns>
            </div>
          </>
        )}
      </div>
    </AppShellPage>
  );
}

/** Figures that stood in a hidden window, or without a connection, may be old by the time somebody looks. */
function useRefreshOnReturn() {
  const client = useQueryClient();
  useEffect(() => {
    // Serves both subscriptions. They also report the loss of focus or connection, so both states
    // are checked again and a refresh starts only when the window is focused and online. The
    // promise is not awaited, as nothing here depends on its end.
    const refresh = () => {
      if (focusManager.isFocused() && onlineManager.isOnline()) void refreshDashboard(client);
    };
    // Each subscribe call returns its own unsubscribe function. Keeping them in a list lets the
    // cleanup end both, without which every new mount would add another pair of listeners.
    const stops = [focusManager.subscribe(refresh), onlineManager.subscribe(refresh)];
    return () => stops.forEach((stop) => stop());
  }, [client]);
}

/**
 * The longest time that the sections stay hidden for pending loads, in milliseconds.
 */
const PATIENCE_MS = 1000;

/**
 * Webinars and the first semester push down all that follows, so it shows when they are known. Whoever waits for long
 * sees what there is.
 */
function useIsArranged(isPending: boolean) {
  // Is not set back while the component stays mounted: once patience has run out, a later pending
  // state no longer hides the sections.
  const [isPatienceOver, setIsPatienceOver] = useState(false);
  useEffect(() => {
    // No timer is needed when nothing is pending. If loading ends after 400 ms, the cleanup clears
    // the timer and the sections show at once; if it takes 3 seconds, they show after 1000 ms with
    // what has arrived by then.
    if (!isPending) return;
    const timer = setTimeout(() => setIsPatienceOver(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isPending]);
  return !isPending || isPatienceOver;
}

type DashboardHeaderProps = {
  name: string | undefined;
  isUserLoading: boolean;
  /**
   * Taken from the hook's return type, so the props follow when the hook changes.
   */
  lastViewed: ReturnType<typeof useLastViewedContent>;
};

function DashboardHeader({ name, isUserLoading, lastViewed: { isLoading, items } }: DashboardHeaderProps) {
  const today = useToday();
  // The header reads the streak for itself. Until it is known, or if it fails without data, the
  // line with the date is written with 0 days.
  const { data: streak } = useWeeklyStreak();
  // Relies on the hook putting the latest item first. With an empty list it is undefined, and the
  // button is left out.
  const mostRecent = items[0];

  // The place for the button has three states: a link once there is an item, a skeleton of similar
  // size while loading, and nothing when loading ended without items. An item that is already
  // known wins over a running load.
  return (
    <PageHeader>
      <PageHeaderContent>
        <PageHeaderEyebrow>Dein Überblick</PageHeaderEyebrow>
        {/* On phones the greeting of those who come back takes two lines. */}
        <PageHeaderTitle className={isLoading ? '@max-page-sm/page:min-h-[2lh]' : undefined}>
          {formatGreeting({ name, hasViewedContent: items.length > 0, isLoading: isUserLoading })}
        </PageHeaderTitle>
        <PageHeaderDescription>
          {formatToday(new Date(today), streak?.daysInStreak ?? 0)}
        </PageHeaderDescription>
      </PageHeaderContent>
      {(mostRecent || isLoading) && (
        <PageHeaderActions phone="below">
          {mostRecent ? (
            <Button asChild>
              <Link {...getContentLink(mostRecent)}>Weiterlernen</Link>
            </Button>
          ) : (
            <Skeleton className="h-10 w-32 rounded-full" />
          )}
        </PageHeaderActions>
      )}
    </PageHeader>
  );
}
