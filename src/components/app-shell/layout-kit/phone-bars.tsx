import { part, slottedPart } from '@veltrana/design-system/part';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { FrameLink } from '../nav/FrameLink';

/** As high as `--app-top-bar-height`: whoever shows it leaves that much room above the page. */
export const AppTopBar = part(
  'header',
  'app-top-bar',
  // Zoomed in, a desktop window is narrow enough for this bar, and its buttons lie in the title bar.
  'fixed inset-x-0 top-[var(--app-title-bar-height,0px)] z-50 flex items-center justify-between border-b',
  'h-[calc(3.5rem+env(safe-area-inset-top,0px))] bg-background pt-[env(safe-area-inset-top,0px)]',
  'pr-[calc(0.25rem+env(safe-area-inset-right,0px))] pl-[calc(1rem+env(safe-area-inset-left,0px))]',
);

export const AppTopBarLogo = slottedPart(
  'a',
  'app-top-bar-logo',
  'flex h-11 items-center rounded-md outline-ring focus-visible:outline-2 focus-visible:outline-offset-2',
);

export const AppTopBarActions = part('div', 'app-top-bar-actions', 'flex items-center');

export const AppTopBarAction = part(
  FrameLink,
  'app-top-bar-action',
  'relative flex size-11 shrink-0 items-center justify-center rounded-full transition-colors',
  'hover:bg-accent active:bg-accent-active data-[active=true]:bg-accent',
  'outline-ring focus-visible:outline-2 focus-visible:-outline-offset-2',
  '[&_svg]:size-6 [&_svg]:stroke-[1.5]',
);

/** As high as `--app-bottom-bar-height`, by which everything that floats at the bottom keeps its distance. */
export function AppTabBar({ className, children, ...props }: ComponentProps<'nav'>) {
  return (
    <nav
      data-slot="app-tab-bar"
      className={mergeClassNames(
        'fixed inset-x-0 bottom-0 z-50 flex justify-center border-t bg-background',
        'h-[calc(4rem+var(--app-safe-area-bottom,env(safe-area-inset-bottom,0px)))]',
        'pb-[var(--app-safe-area-bottom,env(safe-area-inset-bottom,0px))]',
        'pr-[env(safe-area-inset-right,0px)] pl-[env(safe-area-inset-left,0px)]',
        className,
      )}
      {...props}
    >
      <div className="flex w-full max-w-[36rem] *:h-full">{children}</div>
    </nav>
  );
}

/** Shared with the placeholders that stand in for tabs while the page loads. */
export const APP_TAB_BAR_ITEM_CLASS = mergeClassNames(
  'relative flex min-w-0 flex-1 basis-0 flex-col items-center justify-center gap-1 px-0.5 select-none',
  // "Karteikarten" just fits, on the narrowest phones and for those who read larger letters.
  'text-[min(0.75rem,max(12px,3.07vw))] leading-[min(1rem,max(16px,4.1vw))] text-foreground-secondary max-[380px]:text-[11px] max-[340px]:tracking-tighter data-[active=true]:font-semibold data-[active=true]:text-brand',
  'outline-ring focus-visible:outline-2 focus-visible:-outline-offset-2',
  '[&_svg]:size-6 [&_svg]:shrink-0 [&_svg]:stroke-[1.5] data-[active=true]:[&_svg]:stroke-2',
  '[&>span:not([data-slot])]:max-w-full [&>span:not([data-slot])]:truncate',
);
export const AppTabBarItem = part(FrameLink, 'app-tab-bar-item', APP_TAB_BAR_ITEM_CLASS);

/** A count, or without one a dot. */
export const AppTabBarBadge = part(
  'span',
  'app-tab-bar-badge',
  // Slim enough for two characters between the bell and the edge of the screen.
  'absolute top-1.5 left-[calc(50%+0.25rem)] flex h-4 min-w-4 items-center justify-center rounded-full px-0.75',
  'bg-brand text-xs leading-none font-bold tracking-tighter text-inverse tabular-nums',
  'empty:top-2.5 empty:left-[calc(50%+0.5rem)] empty:size-2 empty:min-w-0 empty:p-0',
);
