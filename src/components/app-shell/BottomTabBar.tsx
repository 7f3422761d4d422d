// It has to see the first field get the focus, long before anybody asks it for something.
import '@veltrana/design-system/bottom-bar-hold';
import { Link } from '@tanstack/react-router';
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
import { CircleUser, Ellipsis, LogOut } from 'lucide-react';
import type { ComponentProps } from 'react';

import { usePathname } from '@/hooks/usePathname';
import { useSignout } from '@/hooks/useSignout';

import { AppTabBar, AppTabBarItem } from './layout-kit/phone-bars';
import { AppSheetMenu, AppSheetMenuItem } from './layout-kit/sheet-menu';
import {
  isNavPathActive,
  MAIN_NAV_ITEMS,
  MOBILE_TAB_BAR_ENTRIES,
  MORE_SHEET_ENTRIES,
  SECONDARY_NAV_ITEMS,
} from './mainNav';

/**
 * Follows the sheet's own entries in one joined list. The ids serve as React keys there, so none
 * may repeat one from MORE_SHEET_ENTRIES.
 */
export const FURTHER_ENTRIES = [
  ...SECONDARY_NAV_ITEMS,
  { id: 'profile', title: 'Profil', to: '/profile', Icon: CircleUser },
];

/** The main navigation on phones. */
export function BottomTabBar() {
  const pathname = usePathname();

  // The empty box after the bar takes up room in the page's flow: 4rem plus the safe area below,
  // so 64px and 34px make 98px at a root size of 16px. Bar and box both disappear from the lg
  // breakpoint on.
  return (
    <>
      <AppTabBar className="lg:hidden" data-app-bottom-bar="">
        {MOBILE_TAB_BAR_ENTRIES.map((tab) => {
          // The tab brings its id and its label; path and icon come from the main entry with the
          // same id. For an id without a match, find would return undefined, and taking that apart
          // would throw while rendering.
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
      <div className="h-[calc(4rem+var(--app-safe-area-bottom))] shrink-0 lg:hidden" />
    </>
  );
}

/**
 * Each link sits in a SheetClose, so that following it also closes the sheet. Signing out has no
 * such wrapper: a click on it does not close the sheet by itself.
 */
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
export function SignOutButton({ className, ...props }: ComponentProps<'button'>) {
  // The caller's props are spread first, so the type, aria-disabled and click handler set here win
  // over theirs, while className is merged. With the disabled attribute instead, the button could
  // not hold the focus.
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

/** The sheet itself: it would pass over the links, on to "Abmelden". */
function focusSheet(event: Event) {
  // Without this the sheet would go on to choose its own focus target. The currentTarget is set
  // only while the event is being delivered, so the focus call cannot be put off until later.
  event.preventDefault();
  (event.currentTarget as HTMLElement).focus();
}
