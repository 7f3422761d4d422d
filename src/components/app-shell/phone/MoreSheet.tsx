/*
 * Fills the sheet behind the "Mehr" tab with the profile, the colour scheme, the remaining
 * sections and the actions for tour, feedback and signing out. Whether the sheet is open is the
 * caller's state: links, tour and feedback call `onClose`, which reaches the caller as
 * `onOpenChange(false)`. Entries take their mark from the current path and their badges from the
 * counts. Two groups depend on a condition, one on the user being an affiliate, the other on the
 * environment.
 */
import { Link } from '@tanstack/react-router';
import { Avatar, AvatarFallback, AvatarImage } from '@veltrana/design-system/avatar';
import { focusPanel } from '@veltrana/design-system/focus-return';
import { Separator } from '@veltrana/design-system/separator';
import { Sheet, SheetBody, SheetContent, SheetDescription, SheetTitle } from '@veltrana/design-system/sheet';
import { Spinner } from '@veltrana/design-system/spinner';
import { ChevronRight, Coins, Compass, LogOut, MessageCircle, RotateCcw } from 'lucide-react';

import { usePathname } from '@/hooks/usePathname';
import { useSignout } from '@/hooks/useSignout';
import { useUserDetails } from '@/hooks/useUserDetails';
import { isAffiliate } from '@/lib/account/isAffiliate';
import { isDeploymentEnvironment } from '@/lib/environment';
import { useForumOverview } from '@/lib/forum/queries';
import { askForFeedback } from '@/lib/survey/surveyTool';
import { formatBadgeCount } from '@/utils/formatBadgeCount';

import {
  AppSheetMenu,
  AppSheetMenuBadge,
  AppSheetMenuItem,
  AppSheetMenuLabel,
} from '../layout-kit/sheet-menu';
import { AppearanceToggle } from '../nav/appearance-menu';
import { isNavPathActive, MORE_SHEET_ENTRIES, SECONDARY_NAV_ITEMS } from '../nav/mainNav';
import { startTour } from '../nav/startTour';
import { useResetOnboardingForTesting } from '../nav/useResetOnboardingForTesting';
import { useShellCounts } from '../nav/useShellCounts';

type MoreSheetProps = { open: boolean; onOpenChange: (isOpen: boolean) => void };

/** What a phone's tab bar has no room for. */
export function MoreSheet({ open, onOpenChange }: MoreSheetProps) {
  // The content is a component of its own, so its hooks, and the queries behind them, run only
  // when the sheet renders it. Title and description are hidden from view but give the dialog its
  // name and explanation for screen readers.
  return (
    <Sheet open={open} onOpenChange={onOpenChange}>
      <SheetContent side="bottom" handle showClose={false} onOpenAutoFocus={focusPanel}>
        <SheetTitle className="sr-only">Mehr</SheetTitle>
        <SheetDescription className="sr-only">Weitere Bereiche, Konto und Abmelden</SheetDescription>
        <SheetBody className="mt-5 overscroll-contain px-2 pt-0 pb-3">
          <MoreSheetContent onClose={() => onOpenChange(false)} />
        </SheetBody>
      </SheetContent>
    </Sheet>
  );
}

/**
 * Not everything here closes the sheet. The colour scheme leaves it open, so several can be tried
 * in a row, and so does signing out, whose progress shows in its own entry.
 */
function MoreSheetContent({ onClose }: { onClose: () => void }) {
  const pathname = usePathname();
  const { userDetails } = useUserDetails();
  // `isSigningOut` disables the button and turns its icon into a spinner, which keeps a second tap
  // from sending a second request.
  const { handleSignOut, isLoading: isSigningOut } = useSignout();
  // `/profile/affiliate` lies below `/profile`, so `isNavPathActive` is true for both entries
  // there. Excluding it leaves the profile entry active on `/profile` and its other subpages, and
  // the affiliate entry alone on its own.
  const isOnAffiliatePage = isNavPathActive(pathname, '/profile/affiliate');

  // The sheet is told to close first, since the tour's store is loaded on demand and the tour's
  // anchors sit on the bars that the sheet would cover.
  function takeTour() {
    onClose();
    void startTour();
  }

  // Closes before asking, as with the tour, so the sheet doesn't wait for the call to finish.
  function giveFeedback() {
    onClose();
    void askForFeedback();
  }

  // The name falls back with `||`, not `??`, so an empty name gives "Profil" just like one that
  // hasn't loaded. The picture is left out in the same way until there is one, and the avatar's
  // fallback stands in.
  return (
    <>
      <AppSheetMenuItem asChild isActive={isNavPathActive(pathname, '/profile') && !isOnAffiliatePage}>
        {/* Exact, or the link would call itself current on the affiliate page as well. */}
        <Link to="/profile" activeOptions={{ exact: true }} onClick={onClose}>
          <Avatar size="lg" aria-hidden>
            {userDetails?.profilePicture && <AvatarImage src={userDetails.profilePicture.url} alt="" />}
            <AvatarFallback />
          </Avatar>
          <span>
            <span className="block truncate font-semibold">{userDetails?.displayName || 'Profil'}</span>
            <span className="text-muted-foreground block truncate text-sm font-normal">
              Profil und Einstellungen
            </span>
          </span>
          <ChevronRight />
        </Link>
      </AppSheetMenuItem>

      <AppSheetMenuLabel>Darstellung</AppSheetMenuLabel>
      <div className="px-3">
        <AppearanceToggle />
      </div>

      <AppSheetMenuLabel>Bereiche</AppSheetMenuLabel>
      <MoreSheetSections onClose={onClose} />

      {isAffiliate(userDetails) && (
        <>
          <AppSheetMenuLabel>Verwaltung</AppSheetMenuLabel>
          <AppSheetMenuItem asChild isActive={isOnAffiliatePage}>
            <Link to="/profile/affiliate" onClick={onClose}>
              <Coins />
              <span>Affiliate Dashboard</span>
            </Link>
          </AppSheetMenuItem>
        </>
      )}
      {isDeploymentEnvironment('localhost', 'development') && <DevelopmentItems onClose={onClose} />}

      <Separator className="my-3" />
      <AppSheetMenuItem asChild>
        <button type="button" onClick={takeTour}>
          <Compass />
          <span>Einführungstour</span>
        </button>
      </AppSheetMenuItem>
      <AppSheetMenuItem asChild>
        <button type="button" onClick={giveFeedback}>
          <MessageCircle />
          <span>Feedback geben</span>
        </button>
      </AppSheetMenuItem>
      <AppSheetMenuItem asChild>
        <button
          type="button"
          disabled={isSigningOut}
          onClick={() => void handleSignOut().catch(() => {})} // a failure has shown its own toast
        >
          {isSigningOut ? <Spinner aria-hidden role="presentation" /> : <LogOut />}
          <span>Abmelden</span>
        </button>
      </AppSheetMenuItem>
    </>
  );
}

/**
 * One list from two sources, in the order of the rail: forum, lernplaner and personal_space, then
 * notifications and changelog. All five get their badge in the same way, through the entry's id.
 */
function MoreSheetSections({ onClose }: { onClose: () => void }) {
  const pathname = usePathname();
  const { newChangelogPostsCount, unreadNotificationsCount } = useShellCounts();
  const { data: forumOverview } = useForumOverview();
  // The keys have to equal the ids in `mainNav`. They are plain strings to the compiler, so an id
  // renamed there must be renamed here by hand, or its badge stays away.
  const counts: Record<string, number | undefined> = {
    forum: forumOverview?.unreadAnswerNotificationsCount,
    notifications: unreadNotificationsCount,
    changelog: newChangelogPostsCount,
  };

  return (
    <AppSheetMenu>
      {[...MORE_SHEET_ENTRIES, ...SECONDARY_NAV_ITEMS].map(({ id, to, Icon, title }) => {
        // An entry without a counter, such as `lernplaner`, and one whose count hasn't loaded both
        // come to 0, and 0 draws no badge.
        const count = counts[id] ?? 0;
        return (
          <li key={id}>
            <AppSheetMenuItem asChild isActive={isNavPathActive(pathname, to)}>
              <Link to={to} onClick={onClose}>
                <Icon />
                <span>{title}</span>
                {count > 0 && <AppSheetMenuBadge>{formatBadgeCount(count)}</AppSheetMenuBadge>}
              </Link>
            </AppSheetMenuItem>
          </li>
        );
      })}
    </AppSheetMenu>
  );
}

/**
 * A component of its own because hooks can't be called under a condition: the reset's mutation is
 * set up only where the environment check lets this render.
 */
function DevelopmentItems({ onClose }: { onClose: () => void }) {
  // `onClose` is handed on to run after a successful reset, not on the tap. Until then the sheet
  // stays open with the spinner, and after a failure the entry can be tapped again.
  const { isResetting, resetOnboarding } = useResetOnboardingForTesting(onClose);
  return (
    <>
      <AppSheetMenuLabel>Entwicklung</AppSheetMenuLabel>
      <AppSheetMenuItem asChild>
        <button type="button" disabled={isResetting} onClick={resetOnboarding}>
          {isResetting ? <Spinner aria-hidden role="presentation" /> : <RotateCcw />}
          <span>Onboarding zurücksetzen</span>
        </button>
      </AppSheetMenuItem>
    </>
  );
}
