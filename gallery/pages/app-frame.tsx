/*
 * Draws the app's frame twice inside a FrameWindow, once with a title bar and once without, filled
 * with fixed sample data. Both examples render App, which sets rail, section sidebar, top bar,
 * page and tab bar side by side under one AppShellProvider. Rail and tab bar take their entries
 * from the app's own navigation lists, so a change there shows up here too, while badges, counts
 * and names are written in place. At the lg breakpoint rail and sidebar swap with the two phone
 * bars through CSS classes alone, so React keeps all of them mounted at any width.
 */
import '@veltrana/design-system/bottom-bar-hold'; // the app's entry brings it along
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@veltrana/design-system/card';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { Progress } from '@veltrana/design-system/progress';
import {
  Sidebar,
  SidebarContent,
  SidebarGroup,
  SidebarMenu,
  SidebarMenuBadge,
  SidebarMenuButton,
  SidebarMenuItem,
} from '@veltrana/design-system/sidebar';
import { ArrowLeft, ArrowRight, Bell, Ellipsis, Layers, Scale, Search, Star } from 'lucide-react';

import {
  AppRail,
  AppRailFooter,
  AppRailLogo,
  AppRailMenu,
  AppShellPage,
  AppTitleBarFrame,
} from '@/components/app-shell/app-shell';
import { AppShellProvider } from '@/components/app-shell/AppShellProvider';
import {
  PageHeader,
  PageHeaderActions,
  PageHeaderContent,
  PageHeaderDescription,
  PageHeaderEyebrow,
  PageHeaderNav,
  PageHeaderTitle,
} from '@/components/app-shell/layout-kit/page-header';
import {
  AppTabBar,
  AppTabBarBadge,
  AppTabBarItem,
  AppTopBar,
  AppTopBarAction,
  AppTopBarActions,
  AppTopBarLogo,
} from '@/components/app-shell/layout-kit/phone-bars';
import {
  MAIN_NAV_ITEMS,
  MOBILE_TAB_BAR_ENTRIES,
  SECONDARY_NAV_ITEMS,
} from '@/components/app-shell/nav/mainNav';
import {
  AppRailAvatar,
  AppRailBadge,
  AppRailItem,
  AppRailTooltip,
} from '@/components/app-shell/rail/rail-items';
import {
  AppRailDropdownBadge,
  AppRailDropdownItem,
  AppRailMore,
  AppUserMenuHeader,
} from '@/components/app-shell/rail/rail-menus';
import { useAppRailLayout } from '@/components/app-shell/rail/useAppRailLayout';
import {
  AppShellSidebarButton,
  AppSidebarHeader,
  AppTitleBarSidebarButton,
  AppSidebarPerson,
} from '@/components/app-shell/sidebar/sidebar-items';
import {
  AppTitleBarGroup,
  AppTitleBarPortal,
  AppTitleBarSearch,
} from '@/components/app-shell/title-bar-items';
import { VeltranaLogo } from '@/components/app-shell/VeltranaLogo';

import { FrameWindow } from '../FrameWindow';
import type { GalleryPage } from '../page';

/**
 * The order that the first note describes is carried out in Rail, from the stage and the count its
 * layout hook returns.
 */
const page: GalleryPage = {
  title: 'Rahmen der App',
  sections: [
    {
      title: 'Unter macOS, mit eigener Titelleiste',
      note: 'In niedrigen Fenstern gibt die Leiste erst das Logo auf, dann die Beschriftung, dann Einträge.',
      // Frame and flag go together: hasTitleBar only makes App render the portal with its buttons
      // and search, it doesn't put AppTitleBarFrame around itself.
      Example: () => (
        <FrameWindow>
          <AppTitleBarFrame>
            <App hasTitleBar />
          </AppTitleBarFrame>
        </FrameWindow>
      ),
    },
    {
      title: 'Sonst',
      // Without the prop hasTitleBar falls back to false and the portal is left out. The rest is
      // the same App, so what differs between the two examples comes from the title bar.
      Example: () => (
        <FrameWindow>
          <App />
        </FrameWindow>
      ),
    },
  ],
};

export default page;

/**
 * Compared with the id of the entries in Rail and TabBar. It has to equal an id from the
 * navigation lists, or no entry is marked as current. SectionSidebar doesn't use it and marks its
 * row by position.
 */
const ACTIVE_ID = 'flashcards';

/**
 * The prop gets its type from its default, so callers may leave it out or pass a boolean.
 */
function App({ hasTitleBar = false }) {
  // The breakpoint is spread over several places that have to agree: Rail and the wrapper around
  // SectionSidebar hide below lg, TopBar and TabBar hide from lg up, and the page reserves the
  // height of both phone bars as padding only below lg. Moving one of them alone would leave a
  // range of widths with two navigations or with none, or padding without a bar.
  return (
    <AppShellProvider className="min-h-full">
      {hasTitleBar && (
        <AppTitleBarPortal>
          <AppTitleBarGroup>
            <AppTitleBarSidebarButton />
            <Button variant="ghost" size="icon-sm" aria-label="Zurück">
              <ArrowLeft />
            </Button>
            <Button variant="ghost" size="icon-sm" aria-label="Vor" disabled>
              <ArrowRight />
            </Button>
          </AppTitleBarGroup>
          <AppTitleBarSearch shortcut="⌘K" />
        </AppTitleBarPortal>
      )}
      <Rail />
      <div className="max-lg:hidden">
        <SectionSidebar />
      </div>
      <TopBar />
      <AppShellPage className="max-lg:pt-(--app-top-bar-height) max-lg:pb-(--app-bottom-bar-height)">
        <SetsPage />
      </AppShellPage>
      <TabBar />
    </AppShellProvider>
  );
}

/**
 * Two results of the layout hook steer the drawing: stage decides whether logo and labels appear,
 * visibleCount how many entries stay in the rail before the rest moves into the menu behind
 * AppRailMore. The ref must stay on the AppRail element, because it is the hook's only link to
 * this markup.
 */
function Rail() {
  // The hook gets the number of main entries rather than entries.length, since entries is itself
  // chosen by the stage that the hook returns. In the compact stage the list is therefore one
  // longer than the first argument.
  const { ref, stage, visibleCount } = useAppRailLayout(MAIN_NAV_ITEMS.length, 1);
  // The logo needs the stage full, labels appear in full and in labels. In every other stage an
  // entry shows its icon alone, and its title becomes the aria-label so that the link keeps a
  // name.
  const withLabels = stage === 'full' || stage === 'labels';
  const isCompact = stage === 'compact';
  // The compact stage drops the secondary entries from the footer, so the one at index 1 is
  // appended to the main list and stays reachable. It is picked by position: reordering
  // SECONDARY_NAV_ITEMS changes which one that is, and the list needs at least two entries,
  // because an undefined one would throw when the maps below destructure it.
  const entries = isCompact ? [...MAIN_NAV_ITEMS, SECONDARY_NAV_ITEMS[1]!] : MAIN_NAV_ITEMS;
  // Takes over where the visible slice ends, so no entry is lost or drawn twice. With seven
  // entries and a visibleCount of five, five stand in the rail and two in the menu; with a
  // visibleCount of seven this is empty and the menu isn't rendered. The entry added for the
  // compact stage comes last and is thus the first to move into the menu.
  const overflow = entries.slice(visibleCount);

  // In the compact stage the footer loses its secondary entries and their notification badge, so
  // the avatar carries a badge instead. The count of notifications is also written into the
  // aria-label, which replaces the link's content as its accessible name; change label and badge
  // together. The badge on AppRailMore is fixed and doesn't depend on what has overflowed.
  return (
    <AppRail ref={ref} className="max-lg:hidden">
      {stage === 'full' && (
        <AppRailLogo href="#" aria-label="Zum Dashboard">
          <VeltranaLogo />
        </AppRailLogo>
      )}
      <AppRailMenu>
        {entries.slice(0, visibleCount).map(({ id, Icon, label, title, hasSidebar }) => (
          <li key={id}>
            <AppRailItem
              href="#"
              aria-label={withLabels ? undefined : title}
              isActive={id === ACTIVE_ID}
              opensSidebar={hasSidebar}
            >
              <Icon aria-hidden />
              {withLabels && label}
              {id === 'forum' && <AppRailBadge>3</AppRailBadge>}
            </AppRailItem>
          </li>
        ))}
        {overflow.length > 0 && (
          <AppRailMore badge={<AppRailBadge>2</AppRailBadge>}>
            {overflow.map(({ id, Icon, title }) => (
              <AppRailDropdownItem key={id} isActive={id === ACTIVE_ID}>
                <Icon />
                {title}
                {id === 'changelog' && <AppRailDropdownBadge>2</AppRailDropdownBadge>}
              </AppRailDropdownItem>
            ))}
          </AppRailMore>
        )}
      </AppRailMenu>
      <AppRailFooter>
        {!isCompact &&
          SECONDARY_NAV_ITEMS.map(({ id, Icon, title }) => (
            <AppRailTooltip key={id} label={title}>
              <AppRailItem href="#" aria-label={id === 'notifications' ? `3 neue ${title}` : title}>
                <Icon aria-hidden />
                {id === 'notifications' && <AppRailBadge>3</AppRailBadge>}
              </AppRailItem>
            </AppRailTooltip>
          ))}
        <DropdownMenu modal={false}>
          <DropdownMenuTrigger asChild>
            <AppRailAvatar aria-label="LH, Benutzermenü öffnen">
              LH
              {isCompact && <AppRailBadge>9+</AppRailBadge>}
            </AppRailAvatar>
          </DropdownMenuTrigger>
          <DropdownMenuContent side="right" align="end" sideOffset={8} className="w-64">
            <AppUserMenuHeader name="Lena Hoffmann" handle="lena" email="lena.hoffmann@beispiel.de" />
          </DropdownMenuContent>
        </DropdownMenu>
      </AppRailFooter>
    </AppRail>
  );
}

/**
 * Its rows are written in place instead of coming from the navigation lists, and the first one is
 * the active row.
 */
function SectionSidebar() {
  // A row without a badge needs null as its count, not 0: the && would then yield the 0 itself,
  // and React prints that as text beside the button.
  return (
    <Sidebar aria-label="Karteikarten">
      <AppSidebarHeader title="Karteikarten">
        <AppSidebarPerson avatar="LH" name="Lena Hoffmann" email="lena.hoffmann@beispiel.de" />
      </AppSidebarHeader>
      <SidebarContent>
        <SidebarGroup>
          <SidebarMenu>
            {[
              { label: 'Übersicht', Icon: Layers, count: null },
              { label: 'Meine Karteikarten', Icon: Star, count: 148 },
              { label: 'Alle Sets', Icon: Scale, count: 12 },
            ].map(({ label, Icon, count }, index) => (
              <SidebarMenuItem key={label}>
                <SidebarMenuButton isActive={index === 0}>
                  <Icon />
                  <span>{label}</span>
                </SidebarMenuButton>
                {count && <SidebarMenuBadge>{count}</SidebarMenuBadge>}
              </SidebarMenuItem>
            ))}
          </SidebarMenu>
        </SidebarGroup>
      </SidebarContent>
    </Sidebar>
  );
}

/**
 * The sidebar button in the header is hidden below lg, where the sidebar it belongs to is hidden
 * as well.
 */
function SetsPage() {
  // Card counts and progress sit in arrays parallel to the titles: Grundrechte has index 1 and so
  // gets 31 cards and a progress of 40. A new title needs a value at the same place in both, or
  // its number stays blank and Progress receives undefined. The column variants ask for the width
  // of the container named page, not of the window.
  return (
    <>
      <PageHeader>
        <PageHeaderNav className="max-lg:hidden">
          <AppShellSidebarButton />
        </PageHeaderNav>
        <PageHeaderContent>
          <PageHeaderEyebrow>Karteikarten</PageHeaderEyebrow>
          <PageHeaderTitle>Heute lernen</PageHeaderTitle>
          <PageHeaderDescription>27 Karten sind fällig, davon 9 seit gestern.</PageHeaderDescription>
        </PageHeaderContent>
        <PageHeaderActions phone="below">
          <Button variant="subtle">Karte erstellen</Button>
          <Button>Wiederholung starten</Button>
        </PageHeaderActions>
      </PageHeader>
      <div className="@page-sm/page:grid-cols-2 @page-xl/page:grid-cols-3 grid gap-4">
        {['Schuldrecht AT', 'Grundrechte', 'Strafrecht BT I'].map((title, index) => (
          <Card key={title}>
            <CardHeader>
              <CardTitle>{title}</CardTitle>
              <CardDescription>{[42, 31, 75][index]} Karten</CardDescription>
            </CardHeader>
            <CardContent>
              <Progress value={[72, 40, 12][index]} aria-label="Fortschritt" />
            </CardContent>
          </Card>
        ))}
      </div>
    </>
  );
}

/**
 * Stands in below lg for the logo and the notification entry that the hidden rail would show.
 */
function TopBar() {
  // Both actions are bare icons, so their names come from aria-label. The label of the bell
  // repeats the 3 of its badge, since the badge's text doesn't count towards the name once a label
  // is set.
  return (
    <AppTopBar className="lg:hidden">
      <AppTopBarLogo href="#" aria-label="Zum Dashboard">
        <VeltranaLogo withTitle svgProps={{ className: 'h-5 w-auto' }} />
      </AppTopBarLogo>
      <AppTopBarActions>
        <AppTopBarAction href="#" aria-label="Suche">
          <Search />
        </AppTopBarAction>
        <AppTopBarAction href="#" aria-label="3 neue Benachrichtigungen" isActive>
          <Bell />
          <AppTabBarBadge>3</AppTabBarBadge>
        </AppTopBarAction>
      </AppTopBarActions>
    </AppTopBar>
  );
}

/**
 * Draws the phone's tabs from a shorter list than the rail's, plus one button for the rest.
 */
function TabBar() {
  // The last entry opens something instead of leading to an address, so asChild lets a real button
  // take the place of the link. Its badge has no number, unlike the one in TopBar.
  return (
    <AppTabBar data-app-bottom-bar="" aria-label="Bereiche" className="lg:hidden">
      {MOBILE_TAB_BAR_ENTRIES.map(({ id, label }) => {
        // The tab list supplies id and label, the icon comes from the main entry with the same id.
        // Each tab id must therefore occur in MAIN_NAV_ITEMS; otherwise find returns undefined,
        // and reading Icon from it throws while rendering.
        const item = MAIN_NAV_ITEMS.find((entry) => entry.id === id)!;
        // JSX takes a member such as item.Icon as a component, so the icon needs no capitalised
        // variable of its own.
        return (
          <AppTabBarItem key={id} href="#" isActive={id === ACTIVE_ID}>
            <item.Icon aria-hidden />
            <span>{label}</span>
          </AppTabBarItem>
        );
      })}
      <AppTabBarItem asChild>
        <button type="button">
          <Ellipsis aria-hidden />
          <span>Mehr</span>
          <AppTabBarBadge />
        </button>
      </AppTabBarItem>
    </AppTabBar>
  );
}
