import { useMatch } from '@tanstack/react-router';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { AppShellPage } from './app-shell';
import {
  PageHeader,
  PageHeaderContent,
  PageHeaderDescription,
  PageHeaderTitle,
} from './layout-kit/page-header';
import { isNavPathActive, MAIN_NAV_ITEMS, SECONDARY_NAV_ITEMS } from './mainNav';

const AREAS = [...MAIN_NAV_ITEMS, ...SECONDARY_NAV_ITEMS];

/** Stands where a screen is still to come. */
export function UnderConstruction() {
  // Not the location, which is already that of the next page while this one still shows.
  const pathname = useMatch({ strict: false, select: (match) => match.pathname });
  const title = AREAS.find(({ to }) => isNavPathActive(pathname.toLowerCase(), to))?.title ?? 'Veltrana';
  usePageTitleUpdate(title);

  return (
    <AppShellPage>
      <PageHeader>
        <PageHeaderContent>
          <PageHeaderTitle>{title}</PageHeaderTitle>
          <PageHeaderDescription>Dieser Bereich ist noch im Aufbau.</PageHeaderDescription>
        </PageHeaderContent>
      </PageHeader>
    </AppShellPage>
  );
}
