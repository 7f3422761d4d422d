/*
 * Shows a bar with a logo that links to the dashboard and a link to the search, which is marked as
 * active by the current path. It is hidden from the lg breakpoint on.
 */
import { Link } from '@tanstack/react-router';
import { Search } from 'lucide-react';

import { usePathname } from '@/hooks/usePathname';

import { AppTopBar, AppTopBarAction, AppTopBarActions, AppTopBarLogo } from './layout-kit/phone-bars';
import { isNavPathActive } from './mainNav';
import { VeltranaLogo } from './VeltranaLogo';

/** The way home and the search, above the page on phones. */
export function MobileTopBar() {
  const pathname = usePathname();

  // The empty box after the bar takes up the top bar's height in the page's flow, and shrink-0
  // keeps a flex column from squeezing it.
  return (
    <>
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
      <div className="h-(--app-top-bar-height) shrink-0 lg:hidden" />
    </>
  );
}
