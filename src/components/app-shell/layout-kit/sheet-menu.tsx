/*
 * Lays out the rows of a sheet's menu: the list, the small headings between groups, the entries
 * and the count at an entry's end. An entry passes its link props and its active state on to
 * `FrameLink`, which writes `data-active`, and the `data-[active=true]` classes here answer to
 * that attribute. With `asChild` the classes land on the caller's own link or button.
 */
import { part } from '@veltrana/design-system/part';
import { mergeClassNames } from '@veltrana/design-system/utils';

import { FrameLink, type FrameLinkProps } from '../nav/FrameLink';

/** The list of entries inside a phone's bottom sheet. */
export const AppSheetMenu = part('ul', 'app-sheet-menu', 'flex flex-col gap-0.5');

export const AppSheetMenuLabel = part(
  'p',
  'app-sheet-menu-label',
  'px-3 pt-4 pb-1 type-label text-muted-foreground',
);

type AppSheetMenuItemProps = FrameLinkProps & { variant?: 'default' | 'destructive' };

/**
 * `className` is taken out of the props and merged last, behind the entry's own classes; the
 * remaining props are spread after the data attributes and would override them. The `disabled:`
 * styles need a child that can be disabled, such as a button.
 */
export function AppSheetMenuItem({ variant = 'default', className, ...props }: AppSheetMenuItemProps) {
  return (
    <FrameLink
      data-slot="app-sheet-menu-item"
      data-variant={variant}
      className={mergeClassNames(
        'flex min-h-12 w-full items-center gap-3 rounded-lg px-3 py-2 text-left text-base transition-colors',
        'hover:bg-accent active:bg-accent-active',
        'outline-ring focus-visible:outline-2 focus-visible:-outline-offset-2',
        '[&_svg]:size-5 [&_svg]:shrink-0 [&_svg]:text-icon [&>span:not([data-slot])]:min-w-0',
        '[&>span:not([data-slot])]:flex-1',
        'data-[active=true]:bg-selected data-[active=true]:font-semibold data-[active=true]:text-selected',
        'data-[active=true]:[&_svg]:text-selected-icon',
        variant === 'destructive' && [
          'text-destructive hover:bg-scarlet-soft active:bg-scarlet-soft [&_svg]:text-destructive',
        ],
        'disabled:cursor-not-allowed disabled:bg-transparent disabled:text-disabled',
        'disabled:[&_svg]:text-disabled',
        className,
      )}
      {...props}
    />
  );
}

/**
 * `ms-auto` takes up the free space and so pushes the badge to the end of the row. `min-w-5`
 * matches the height `h-5`: a single digit keeps it round, a longer count stretches it.
 */
export const AppSheetMenuBadge = part(
  'span',
  'app-sheet-menu-badge',
  'ms-auto flex h-5 min-w-5 items-center justify-center rounded-full bg-brand px-1.5 text-xs font-bold',
  'text-inverse tabular-nums',
);
