import { part, slottedPart } from '@veltrana/design-system/part';
import { SidebarInset } from '@veltrana/design-system/sidebar';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { type ComponentProps, createContext, type CSSProperties, use, useState } from 'react';

/** The rail's width. Fixed elements beside it find it in `--sidebar-offset`. */
export const APP_RAIL_WIDTH = '5.5rem';

export const offsetByRail = (style?: CSSProperties) =>
  ({ '--sidebar-offset': APP_RAIL_WIDTH, ...style }) as CSSProperties;

/**
 * As wide as the window, also below a scroll bar that takes room. One that comes or goes with the page covers some of
 * its free edge then, and moves nothing.
 */
export const STEADY_WIDTH_CLASS = 'lg:w-screen';

/** The free edge beside the page, for tabs: what a scroll bar leaves of it. */
export const AppEdge = part(
  'div',
  'app-edge',
  'fixed right-0 bottom-0 left-[calc(100vw-2rem)] z-40 print:hidden',
  'right-scroll-bar-position', // a modal layer, which takes the scroll bar away, finds it by this
);

// Title bar ----------------------------------------------------------------------------------------------------

/** Where the parts of the page put their controls. */
export const TitleBarElementContext = createContext<HTMLElement | null>(null);
const TitleBarPresenceContext = createContext(false);

/** Stands around the whole page where the page draws the window's title bar. */
export function AppTitleBarFrame({ className, style, children, ...props }: ComponentProps<'div'>) {
  const [titleBar, setTitleBar] = useState<HTMLElement | null>(null);

  return (
    <TitleBarPresenceContext value>
      <TitleBarElementContext value={titleBar}>
        <div
          data-slot="app-title-bar-frame"
          data-app-title-bar=""
          className={mergeClassNames('pt-(--app-title-bar-height)', className)}
          style={offsetByRail(style)}
          {...props}
        >
          <AppTitleBar ref={setTitleBar} />
          {children}
        </div>
      </TitleBarElementContext>
    </TitleBarPresenceContext>
  );
}

/** True where the title bar offers the sidebar's toggle, so that nothing else needs to. */
export function useIsAppShellSidebarSuppressed() {
  return use(TitleBarPresenceContext);
}

/** The window is dragged by it, except at its links and buttons. */
export const AppTitleBar = part(
  'header',
  'app-title-bar',
  'fixed inset-x-0 top-0 z-30 flex h-[var(--app-title-bar-height,0px)] items-center gap-2 border-b bg-page',
  'pr-3 pl-[calc(var(--sidebar-offset)+0.875rem)]',
  '[-webkit-app-region:drag] [&_:is(a,button)]:[-webkit-app-region:no-drag]',
);

// Rail ---------------------------------------------------------------------------------------------------------

/** Shared with the placeholders that stand in for entries while the page loads. */
export const APP_RAIL_ITEM_CLASS = mergeClassNames(
  'relative flex w-full flex-col items-center justify-center gap-1 rounded-lg px-0.5 py-2 text-center',
  'text-xs font-medium text-inverse-muted transition-colors select-none',
  'hover:text-inverse active:bg-inverse-muted data-[state=open]:text-inverse',
  'data-[active=true]:bg-inverse-muted data-[active=true]:font-bold data-[active=true]:text-inverse',
  'data-[active=true]:tracking-tight', // as wide in bold as the other labels
  'outline-inverse focus-visible:outline-2 focus-visible:-outline-offset-2',
  '[&_svg]:size-5 [&_svg]:shrink-0',
);

export const AppRail = part(
  'nav',
  { 'data-slot': 'app-rail', 'aria-label': 'Hauptnavigation' },
  'sticky top-[var(--app-title-bar-height,0px)] z-20 h-[calc(100svh-var(--app-title-bar-height,0px))]',
  'flex w-(--sidebar-offset) shrink-0 flex-col items-center gap-4 overflow-clip bg-rail px-1 py-4',
);

export const AppRailLogo = slottedPart(
  'a',
  'app-rail-logo',
  'mb-2 flex size-10 shrink-0 items-center justify-center rounded-lg bg-background',
  'outline-inverse focus-visible:outline-2 focus-visible:outline-offset-2 [&_:is(img,svg)]:size-6',
);

export const AppRailMenu = part('ul', 'app-rail-menu', 'flex w-full flex-col gap-1');

export const AppRailFooter = part(
  'div',
  'app-rail-footer',
  'mt-auto flex w-full flex-col items-center gap-1',
);

// Section sidebar ----------------------------------------------------------------------------------------------

/** Shared with the placeholder that stands in for the sidebar while the page loads. */
export const APP_SIDEBAR_HEADER_CLASS = 'gap-0 pt-5 pb-2 pl-5.5';

// Page ---------------------------------------------------------------------------------------------------------

const APP_SHELL_PAGE_WIDTHS = {
  wide: 'max-w-[80rem]',
  medium: 'max-w-[64rem]',
  narrow: 'max-w-[48rem]',
};

export type AppShellPageWidth = keyof typeof APP_SHELL_PAGE_WIDTHS;

/** The frame of every signed-in page. Its parts re-arrange themselves by its width, not by the window's. */
export function AppShellPage({
  width = 'wide',
  className,
  children,
  ...props
}: ComponentProps<typeof SidebarInset> & { width?: AppShellPageWidth }) {
  return (
    <SidebarInset {...props}>
      <div data-slot="app-shell-page" className="@container/page px-4 py-8 lg:px-6 xl:px-8 print:pb-0">
        <div
          className={mergeClassNames(
            'mx-auto flex w-full flex-col gap-8',
            APP_SHELL_PAGE_WIDTHS[width],
            className,
          )}
        >
          {children}
        </div>
      </div>
    </SidebarInset>
  );
}
