/*
 * Draws the avatar button at the foot of the rail and the menu behind it. The profile decides what
 * is shown: nothing after a failed first load, a disabled button without portrait while it loads,
 * the full menu once it is there. The unread count feeds the button's label, its badge and the
 * notifications entry, and only when the rail hands the notifications over. Smaller components
 * below the menu hold the hooks that only their own entries need.
 */
import { Link, useNavigate } from '@tanstack/react-router';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuGroup,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { CircleUser, Clapperboard, Coins, Compass, Copy, LogOut, RotateCcw } from 'lucide-react';
import { memo } from 'react';

import { usePathname } from '@/hooks/usePathname';
import { useSignout } from '@/hooks/useSignout';
import { useUserDetails } from '@/hooks/useUserDetails';
import { isAffiliate } from '@/lib/account/isAffiliate';
import type { UserDetails } from '@/lib/account/queries';
import { copyText } from '@/lib/copyText';
import { isDeploymentEnvironment, isProduction } from '@/lib/environment';
import { formatBadgeCount } from '@/utils/formatBadgeCount';
import { getUserInitials } from '@/utils/getUserInitials';

import { AppearanceMenu } from '../nav/appearance-menu';
import { isNavPathActive, NOTIFICATIONS_RAIL_ENTRY } from '../nav/mainNav';
import { startTour } from '../nav/startTour';
import { useResetOnboardingForTesting } from '../nav/useResetOnboardingForTesting';
import { useShellCounts } from '../nav/useShellCounts';
import { captureRailClick } from './captureRailClick';
import { AppRailAvatar, AppRailBadge } from './rail-items';
import { AppRailDropdownBadge, AppRailDropdownItem, AppUserMenuHeader } from './rail-menus';

type RailUserMenuProps = {
  /** In a low window the rail has no other place for them. */
  withNotifications: boolean;
};

// Nothing in it depends on the page, which changes with every click in the rail.
export const RailUserMenu = memo(function RailUserMenu({ withNotifications }: RailUserMenuProps) {
  // The status alone doesn't decide: a failed refetch reports an error while the earlier profile
  // is still at hand.
  const { userDetails, status } = useUserDetails();
  const { unreadNotificationsCount } = useShellCounts();
  const { handleSignOut, isLoading: isSigningOut } = useSignout();
  // Gives up only when there is no profile to fall back on. Testing the status alone would take
  // the menu, and signing out with it, away after one failed refetch. This return must stay below
  // the hooks, which have to run in the same order on each render.
  if (!userDetails && status === 'error') return null;
  // Zero switches off the label's addition and the badge together. With 3 unread and
  // withNotifications set, the label ends in "(3 neue Benachrichtigungen)"; otherwise it is plain
  // "Benutzermenü öffnen". The label takes the exact number, the badge the formatted one.
  const unreadCount = withNotifications ? unreadNotificationsCount : 0;

  // The content is rendered only with a profile, so its entries read userDetails without checking
  // again, and the trigger stays disabled until then. Being non-modal, the open menu leaves the
  // rest of the page usable.
  return (
    <DropdownMenu modal={false}>
      <DropdownMenuTrigger asChild disabled={!userDetails}>
        <AppRailAvatar
          data-testid="rail-user-menu-trigger"
          aria-label={`Benutzermenü öffnen${unreadCount > 0 ? ` (${unreadCount} neue Benachrichtigungen)` : ''}`}
        >
          {userDetails && <Portrait user={userDetails} />}
          {unreadCount > 0 && (
            <AppRailBadge data-testid="sidebar-badge-notifications">
              {formatBadgeCount(unreadCount)}
            </AppRailBadge>
          )}
        </AppRailAvatar>
      </DropdownMenuTrigger>
      {userDetails && (
        <DropdownMenuContent side="right" align="end" sideOffset={8} className="w-64">
          <AppUserMenuHeader
            name={userDetails.displayName ?? ''}
            handle={userDetails.handle}
            email={userDetails.email}
          />
          <DropdownMenuSeparator />
          <DropdownMenuGroup>
            {withNotifications && <NotificationsItem unreadCount={unreadCount} />}
            <DropdownMenuItem asChild>
              <Link to="/profile">
                <CircleUser />
                Profil
              </Link>
            </DropdownMenuItem>
            <AppearanceMenu />
            <DropdownMenuItem onSelect={() => void startTour()}>
              <Compass />
              Einführungstour
            </DropdownMenuItem>
            {isAffiliate(userDetails) && (
              <DropdownMenuItem asChild>
                <Link to="/profile/affiliate">
                  <Coins />
                  Affiliate Dashboard
                </Link>
              </DropdownMenuItem>
            )}
          </DropdownMenuGroup>
          {!isProduction && <DevelopmentItems userId={userDetails.id} />}
          <DropdownMenuSeparator />
          <DropdownMenuItem
            disabled={isSigningOut}
            onSelect={() => void handleSignOut().catch(() => {})} // a failure has shown its own toast
          >
            <LogOut />
            Abmelden
          </DropdownMenuItem>
        </DropdownMenuContent>
      )}
    </DropdownMenu>
  );
});

/**
 * A picture wins over initials; without one, "Lena Hoffmann" becomes "LH". The image has an empty
 * alt text because the button around it already carries a label.
 */
function Portrait({ user: { profilePicture, displayName, email } }: { user: UserDetails }) {
  if (profilePicture) return <img src={profilePicture.url} alt="" />;
  return getUserInitials(displayName, email);
}

/**
 * Reads the pathname here and not in RailUserMenu, so that a page change doesn't render the whole
 * memoised menu again. It passes no opensSidebar, so a click is reported and follows the link but
 * opens no sidebar.
 */
function NotificationsItem({ unreadCount }: { unreadCount: number }) {
  const { Icon, title, to } = NOTIFICATIONS_RAIL_ENTRY;
  return (
    <AppRailDropdownItem
      asChild
      isActive={isNavPathActive(usePathname(), to)}
      onClick={() => captureRailClick(NOTIFICATIONS_RAIL_ENTRY)}
    >
      <Link to={to}>
        <Icon />
        {title}
        {unreadCount > 0 && <AppRailDropdownBadge>{formatBadgeCount(unreadCount)}</AppRailDropdownBadge>}
      </Link>
    </AppRailDropdownItem>
  );
}

/**
 * Rendered only outside production. Copying the user id is offered in each of those environments,
 * the other two entries only on localhost and in development.
 */
function DevelopmentItems({ userId }: { userId: string }) {
  // Called here so that the hook runs only where these entries are rendered. While a reset is
  // running, isResetting disables its entry and keeps a second one from starting.
  const { isResetting, resetOnboarding } = useResetOnboardingForTesting();
  const navigate = useNavigate();

  // The walkthrough module is fetched only when the entry is chosen. The call into it comes before
  // the navigation, so it has already been made when the dashboard opens.
  async function bringBackVideo() {
    const { forceWalkthroughVideoVisible } = await import('@/lib/guidance/walkthroughVideo');
    forceWalkthroughVideoVisible();
    await navigate({ to: '/dashboard' });
  }

  return (
    <>
      <DropdownMenuSeparator />
      <DropdownMenuGroup>
        <DropdownMenuItem onSelect={() => void copyText(userId, { title: 'User-ID kopiert' })}>
          <Copy />
          User-ID kopieren
        </DropdownMenuItem>
        {isDeploymentEnvironment('localhost', 'development') && (
          <>
            <DropdownMenuItem disabled={isResetting} onSelect={resetOnboarding}>
              <RotateCcw />
              Onboarding zurücksetzen
            </DropdownMenuItem>
            <DropdownMenuItem onSelect={() => void bringBackVideo()}>
              <Clapperboard />
              Video zurückholen
            </DropdownMenuItem>
          </>
        )}
      </DropdownMenuGroup>
    </>
  );
}
