import { Link } from '@tanstack/react-router';
import { LogOut } from 'lucide-react';

import { usePathname } from '@/hooks/usePathname';

import { AppRail, AppRailFooter, AppRailItem, AppRailLogo, AppRailMenu } from './app-shell';
import { FURTHER_ENTRIES, SignOutButton } from './BottomTabBar';
import { isNavPathActive, MAIN_NAV_ITEMS } from './mainNav';
import { VeltranaLogo } from './VeltranaLogo';

/** The main navigation beside the page. */
export function AppRailNav() {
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
