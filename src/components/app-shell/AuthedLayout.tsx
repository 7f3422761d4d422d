import { Link, Outlet, useLocation, useMatches } from '@tanstack/react-router';
import {
  Sheet,
  SheetBody,
  SheetClose,
  SheetContent,
  SheetHeader,
  SheetTitle,
  SheetTrigger,
} from '@veltrana/design-system/sheet';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { CircleUser, Ellipsis, LogOut, Search } from 'lucide-react';
import type { ComponentProps } from 'react';

import { useSignout } from '@/hooks/useSignout';
import { AUTHED_ROUTES_WITHOUT_APP_SHELL } from '@/utils/shellKind';

import { AppRail, AppRailFooter, AppRailItem, AppRailLogo, AppRailMenu, AppShellProvider } from './app-shell';
import {
  AppTabBar,
  AppTabBarItem,
  AppTopBar,
  AppTopBarAction,
  AppTopBarActions,
  AppTopBarLogo,
} from './layout-kit/phone-bars';
import { AppSheetMenu, AppSheetMenuItem } from './layout-kit/sheet-menu';
import { LevelTwoSidebarProvider, LevelTwoSidebarSlot } from './LevelTwoSidebar';
import {
  isNavPathActive,
  MAIN_NAV_ITEMS,
  MOBILE_TAB_BAR_ENTRIES,
  MORE_SHEET_ENTRIES,
  SECONDARY_NAV_ITEMS,
} from './mainNav';
import { VeltranaLogo } from './VeltranaLogo';

const FURTHER_ENTRIES = [
  ...SECONDARY_NAV_ITEMS,
  { id: 'profile', title: 'Profil', to: '/profile', Icon: CircleUser },
];

/** The frame of everything that needs a session: the ways to all areas beside the page, or above and below it. */
export function AuthedLayout() {
  const hasOwnFrame = useMatches({
    select: (matches) => matches.some(({ routeId }) => AUTHED_ROUTES_WITHOUT_APP_SHELL.includes(routeId)),
  });
  if (hasOwnFrame) return <Outlet />;

  return (
    <LevelTwoSidebarProvider>
      <AppShellProvider>
        <Rail />
        <LevelTwoSidebarSlot />
        <TopBar />
        <div
          data-app-content=""
          className="flex min-w-0 flex-1 flex-col pt-(--app-top-bar-height) pb-(--app-bottom-bar-height)"
        >
          <Outlet />
        </div>
        <TabBar />
      </AppShellProvider>
    </LevelTwoSidebarProvider>
  );
}

function Rail() {
  const pathname = usePathname();

  return (
    <AppRail className="[scrollbar-width:none] overflow-y-auto max-lg:hidden">
      <AppRailLogo asChild>
        <Link to="/dashboard" aria-label="Zum Dashboard">
          <VeltranaLogo />
        </Link>
      </AppRailLogo>
      <AppRailMenu>
        {MAIN_NAV_ITEMS.map(({ id, to, Icon, label }) => (
          <li key={id}>
            <AppRailItem asChild isActive={isNavPathActive(pathname, to)}>
              <Link to={to}>
                <Icon />
                {label}
              </Link>
            </AppRailItem>
          </li>
        ))}
      </AppRailMenu>
      <AppRailFooter>
        {FURTHER_ENTRIES.map(({ id, to, Icon, title }) => (
          <AppRailItem key={id} asChild isActive={isNavPathActive(pathname, to)}>
            <Link to={to} aria-label={title} title={title}>
              <Icon />
            </Link>
          </AppRailItem>
        ))}
        <AppRailItem asChild>
          <SignOutButton>
            <LogOut />
            Abmelden
          </SignOutButton>
        </AppRailItem>
      </AppRailFooter>
    </AppRail>
  );
}

function TopBar() {
  const pathname = usePathname();

  return (
    <AppTopBar className="lg:hidden">
      <AppTopBarLogo asChild>
        <Link to="/dashboard" aria-label="Zum Dashboard">
          <VeltranaLogo withTitle svgProps={{ className: 'h-5 w-auto' }} />
        </Link>
      </AppTopBarLogo>
      <AppTopBarActions>
        <AppTopBarAction asChild isActive={isNavPathActive(pathname, '/search')}>
          <Link to="/search" aria-label="Suche">
            <Search />
          </Link>
        </AppTopBarAction>
      </AppTopBarActions>
    </AppTopBar>
  );
}

function TabBar() {
  const pathname = usePathname();

  return (
    <AppTabBar className="lg:hidden" data-app-bottom-bar="">
      {MOBILE_TAB_BAR_ENTRIES.map((tab) => {
        const { to, Icon } = MAIN_NAV_ITEMS.find(({ id }) => id === tab.id)!;
        return (
          <AppTabBarItem key={tab.id} asChild isActive={isNavPathActive(pathname, to)}>
            <Link to={to}>
              <Icon />
              <span>{tab.label}</span>
            </Link>
          </AppTabBarItem>
        );
      })}
      <MoreSheet />
    </AppTabBar>
  );
}

function MoreSheet() {
  const pathname = usePathname();

  return (
    <Sheet>
      <SheetTrigger asChild>
        <AppTabBarItem asChild>
          <button type="button">
            <Ellipsis />
            <span>Mehr</span>
          </button>
        </AppTabBarItem>
      </SheetTrigger>
      <SheetContent side="bottom" aria-describedby={undefined} onOpenAutoFocus={focusSheet}>
        <SheetHeader>
          <SheetTitle>Mehr</SheetTitle>
        </SheetHeader>
        <SheetBody>
          <AppSheetMenu className="-mx-3">
            {[...MORE_SHEET_ENTRIES, ...FURTHER_ENTRIES].map(({ id, to, Icon, title }) => (
              <li key={id}>
                <SheetClose asChild>
                  <AppSheetMenuItem asChild isActive={isNavPathActive(pathname, to)}>
                    <Link to={to}>
                      <Icon />
                      <span>{title}</span>
                    </Link>
                  </AppSheetMenuItem>
                </SheetClose>
              </li>
            ))}
            <li>
              <AppSheetMenuItem asChild>
                <SignOutButton>
                  <LogOut />
                  <span>Abmelden</span>
                </SignOutButton>
              </AppSheetMenuItem>
            </li>
          </AppSheetMenu>
        </SheetBody>
      </SheetContent>
    </Sheet>
  );
}

/** Keeps the focus while it runs, in case it fails. */
function SignOutButton({ className, ...props }: ComponentProps<'button'>) {
  const { handleSignOut, isLoading } = useSignout();
  return (
    <button
      {...props}
      type="button"
      aria-disabled={isLoading}
      className={mergeClassNames(className, isLoading && 'opacity-50')}
      onClick={() => void handleSignOut().catch(() => {})} // a failure has shown its own toast
    />
  );
}

/** Not the whole location: what a page writes into its address while somebody types leaves the frame as it is. */
function usePathname() {
  return useLocation({ select: ({ pathname }) => pathname });
}

/** The sheet itself: it would pass over the links, on to "Abmelden". */
function focusSheet(event: Event) {
  event.preventDefault();
  (event.currentTarget as HTMLElement).focus();
}
