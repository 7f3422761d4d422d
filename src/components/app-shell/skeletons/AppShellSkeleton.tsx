/*
 * Draws a grey picture of the app's frame while it loads: rail, sidebar, top bar, page and tab
 * bar. Parts for wide and narrow screens are both in the markup and CSS shows the fitting ones
 * from the `lg` breakpoint, so no script has to measure the window. Real frame components and
 * shared classes are used where possible, so the picture follows their sizes. Widths travel down
 * as CSS variables set on the root.
 */
import {
  SidebarGroup,
  SidebarHeader,
  SidebarMenu,
  SidebarMenuSkeleton,
} from '@veltrana/design-system/sidebar';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, CSSProperties, ReactNode } from 'react';

import {
  APP_RAIL_ITEM_CLASS,
  APP_RAIL_WIDTH,
  APP_SIDEBAR_HEADER_CLASS,
  AppRail,
  AppRailFooter,
  AppRailLogo,
  AppRailMenu,
  AppShellPage,
} from '../app-shell';
import {
  APP_TAB_BAR_ITEM_CLASS,
  AppTabBar,
  AppTopBar,
  AppTopBarAction,
  AppTopBarActions,
  AppTopBarLogo,
} from '../layout-kit/phone-bars';
import { loadingRegion } from './loadingRegion';
import { PageSkeleton } from './PageSkeleton';

type AppShellSkeletonProps = ComponentProps<'div'> & {
  /** For the rail. */
  logo: ReactNode;
  /** For the phone's top bar. */
  logoWithTitle: ReactNode;
  /**
   * Draws the sidebar on wide screens and the row of chips on narrow ones.
   */
  sidebar?: boolean;
  /** In px. */
  sidebarWidth?: number;
};

const LABEL = 'Veltrana wird geladen';

/** The signed-in frame before there is anything in it. */
export function AppShellSkeleton({
  logo,
  logoWithTitle,
  sidebar = false,
  sidebarWidth,
  style,
  className,
  ...props
}: AppShellSkeletonProps) {
  // Without a `sidebarWidth`, or with 0, the variable is not set and `SidebarSkeleton` falls back
  // to 272px; 300 gives `300px`. The caller's `style` is spread later and can override both.
  const widths = {
    '--sidebar-offset': APP_RAIL_WIDTH,
    ...(sidebarWidth && { '--sidebar-width': `${sidebarWidth}px` }),
  };

  // The pictured parts are `aria-hidden`, so the label in the `sr-only` text speaks for them.
  // `pointer-events-none` keeps clicks from reaching the picture.
  return (
    <div
      data-slot="app-shell-skeleton"
      {...loadingRegion(LABEL)}
      className={mergeClassNames(
        'pointer-events-none flex min-h-[calc(100svh-var(--app-title-bar-height,0px))] w-full bg-page',
        className,
      )}
      style={{ ...widths, ...style } as CSSProperties}
      {...props}
    >
      <span className="sr-only">{LABEL}</span>
      <RailSkeleton logo={logo} />
      {sidebar && <SidebarSkeleton />}
      <div data-slot="app-shell-skeleton-main" className="flex min-w-0 flex-1 flex-col">
        <TopBarSkeleton logo={logoWithTitle} />
        <AppShellPage>
          {sidebar && <SectionChipsSkeleton />}
          <PageSkeleton />
        </AppShellPage>
        <TabBarSkeleton />
      </div>
    </div>
  );
}

/**
 * For the placeholders that lie on the rail, in place of the skeleton's own colour.
 */
const onDarkRail = 'bg-inverse-muted';

// What the rail gives up in a low window, at the heights (less the padding) at which `chooseAppRailStage` decides so.
const railStageClasses = {
  logo: '[@container(height<43.75rem)]:hidden',
  label: '[@container(height<39.75rem)]:hidden',
  footerEntry: '[@container(height<29.75rem)]:hidden',
  menu: 'overflow-clip [@container(height<29.75rem)]:max-h-[calc(round(down,100cqh-4.75rem,2.5rem)-0.25rem)]',
};

/**
 * `container-type:size` makes the rail the box that the stage classes measure. At 35rem the logo
 * and labels are gone. At 29rem the two footer entries go too, and the menu is capped: 29 - 4.75 =
 * 24.25, rounded down to a multiple of 2.5 is 22.5, less 0.25 is 22.25rem. The round placeholder
 * at the foot has no stage and stays.
 */
function RailSkeleton({ logo }: { logo: ReactNode }) {
  return (
    <AppRail data-slot="app-shell-skeleton-rail" aria-hidden className="[container-type:size] max-lg:hidden">
      <AppRailLogo asChild className={railStageClasses.logo}>
        <span>{logo}</span>
      </AppRailLogo>
      <AppRailMenu className={railStageClasses.menu}>
        {skeletonKeys(8).map((key) => (
          <li key={key} className={APP_RAIL_ITEM_CLASS}>
            <Skeleton className={mergeClassNames('size-5', onDarkRail)} />
            <Skeleton className={mergeClassNames('my-0.5 h-3 w-10', onDarkRail, railStageClasses.label)} />
          </li>
        ))}
      </AppRailMenu>
      <AppRailFooter>
        {skeletonKeys(2).map((key) => (
          <span key={key} className={mergeClassNames(APP_RAIL_ITEM_CLASS, railStageClasses.footerEntry)}>
            <Skeleton className={mergeClassNames('size-5', onDarkRail)} />
          </span>
        ))}
        <Skeleton className={mergeClassNames('mt-2 size-10 shrink-0 rounded-full', onDarkRail)} />
      </AppRailFooter>
    </AppRail>
  );
}

export function SidebarSkeleton() {
  // The widths also serve as keys, so no two may be equal.
  return (
    <div
      data-slot="app-shell-skeleton-sidebar"
      aria-hidden
      className={mergeClassNames(
        'relative isolate w-[var(--sidebar-width,272px)] shrink-0 border-r bg-card max-lg:hidden',
        'dark:border-transparent dark:bg-transparent dark:p-2',
      )}
    >
      <SidebarHeader className={APP_SIDEBAR_HEADER_CLASS}>
        <div className="flex h-8 items-center justify-between">
          <Skeleton className="h-5 w-28" />
          <Skeleton className="size-8 rounded-full" />
        </div>
      </SidebarHeader>
      <SidebarGroup>
        <SidebarMenu>
          {['80%', '55%', '70%', '45%', '65%', '50%'].map((width) => (
            <SidebarMenuSkeleton key={width} width={width} />
          ))}
        </SidebarMenu>
      </SidebarGroup>
    </div>
  );
}

/** What a phone shows in the sidebar's place. */
export function SectionChipsSkeleton() {
  // As high as the real row, at 16px per rem: 12 + 40 + 12 = 64px here, and there the 12 is made
  // of 8 from the row and 4 from its scroller. The negative margin is the same as in
  // `MobileSectionNav`, so the page below does not move when the chips come.
  return (
    <div
      data-slot="app-shell-skeleton-chips"
      aria-hidden
      className="-my-4 flex gap-2 overflow-clip py-3 lg:hidden"
    >
      {skeletonKeys(3).map((key) => (
        <Skeleton key={key} className="h-10 w-32 shrink-0 rounded-full" />
      ))}
    </div>
  );
}

function TopBarSkeleton({ logo }: { logo: ReactNode }) {
  // The empty block after the bar keeps a strip of the bar's height free in the column. Both
  // disappear at the same breakpoint, or a gap would remain on wide screens.
  return (
    <>
      <AppTopBar data-slot="app-shell-skeleton-top-bar" aria-hidden className="lg:hidden">
        <AppTopBarLogo asChild>
          <span className="[&_svg]:h-5 [&_svg]:w-auto">{logo}</span>
        </AppTopBarLogo>
        <AppTopBarActions>
          {skeletonKeys(2).map((key) => (
            <AppTopBarAction key={key} asChild>
              <span>
                <Skeleton className="size-6" />
              </span>
            </AppTopBarAction>
          ))}
        </AppTopBarActions>
      </AppTopBar>
      <div className="h-(--app-top-bar-height) shrink-0 lg:hidden" />
    </>
  );
}

function TabBarSkeleton() {
  // The number of tabs is fixed, as nothing about the user is known here. `APP_TAB_BAR_ITEM_CLASS`
  // gives each the layout of a tab.
  return (
    <AppTabBar data-slot="app-shell-skeleton-tab-bar" aria-hidden className="lg:hidden">
      {skeletonKeys(5).map((key) => (
        <span key={key} className={APP_TAB_BAR_ITEM_CLASS}>
          <Skeleton className="size-6" />
          <Skeleton className="my-0.5 h-3 w-12" />
        </span>
      ))}
    </AppTabBar>
  );
}
