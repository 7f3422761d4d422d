import { useLocation } from '@tanstack/react-router';

import { AppShellPage } from './app-shell';
import { isNavPathActive, MAIN_NAV_ITEMS, SECONDARY_NAV_ITEMS } from './mainNav';

const AREAS = [
  ...MAIN_NAV_ITEMS,
  ...SECONDARY_NAV_ITEMS,
  { to: '/demo', title: 'Einführungsfall' },
  { to: '/docs', title: 'Collections' },
  { to: '/extension', title: 'Spieloptionen' },
  { to: '/guides', title: 'Erstsemester-Guide' },
  { to: '/onboarding', title: 'Onboarding' },
  { to: '/profile', title: 'Profil' },
  { to: '/support-view', title: 'Supportansicht' },
];

/** Stands where a screen is still to come. */
export function UnderConstruction() {
  const { pathname } = useLocation();
  const area = AREAS.find(({ to }) => isNavPathActive(pathname, to));

  return (
    <AppShellPage width="medium">
      <header className="flex flex-col gap-1">
        <h1 className="type-page-title">{area?.title}</h1>
        <p>Dieser Bereich ist noch im Aufbau.</p>
      </header>
    </AppShellPage>
  );
}
