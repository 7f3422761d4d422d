/*
 * Builds a panel that slides in from an edge, on top of the Radix dialog, which brings the open
 * state, the focus trap and closing by Escape. `SheetContent` renders the portal, the overlay and
 * the panel, and lays out its children as a flex column. Header, body and footer are meant as
 * direct children of that column, so that the body takes the height the other two leave.
 */
import { X } from 'lucide-react';
import { Dialog as SheetPrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';

import { Button } from './button';
import { ignoreSecondPress, ignoreWhileClosing, tellSecondPress } from './closing';
import { DIALOG_OVERLAY_CLASSES, DIALOG_TITLE_CLASSES, SCROLLS_WITH_ALL_CLASSES } from './dialog';
import { useFocusReturn } from './focus-return';
import { part } from './part';
import { classVariants, mergeClassNames } from './utils';

export const Sheet = SheetPrimitive.Root;
export const SheetTrigger = SheetPrimitive.Trigger;
export const SheetClose = SheetPrimitive.Close;

/**
 * `size` makes a difference only at the right edge; a sheet from the bottom has one width for
 * both.
 */
type SheetContentProps = ComponentProps<typeof SheetPrimitive.Content> & {
  side?: 'right' | 'bottom';
  size?: 'md' | 'lg';
  /** A grab bar: it only shows that the sheet came from below. */
  handle?: boolean;
  showClose?: boolean;
  container?: HTMLElement | null;
};

/** A panel from the right edge, or from the bottom edge on phones; the caller picks the side. */
export function SheetContent({
  side = 'right',
  size = 'md',
  handle = false,
  showClose = true,
  container,
  className,
  children,
  ...props
}: SheetContentProps) {
  // The hook gets the caller's props, and its handlers are spread after them, so for the same
  // event its handler is the one that runs. The closing handlers stand before `props` and can be
  // replaced by a caller.
  const focusHandlers = useFocusReturn(props);
  // In a container, overlay and panel must cover that element and not the window, which takes
  // `absolute` and a container that is itself positioned. Without one, or with null, the portal
  // goes to the body and both are fixed to the window.
  const position = container ? 'absolute' : 'fixed';

  return (
    <SheetPrimitive.Portal container={container}>
      <SheetPrimitive.Overlay
        data-slot="sheet-overlay"
        {...tellSecondPress}
        className={mergeClassNames(DIALOG_OVERLAY_CLASSES, position)}
      />
      <SheetPrimitive.Content
        data-slot="sheet-content"
        {...ignoreWhileClosing}
        {...ignoreSecondPress}
        aria-modal="true"
        className={mergeClassNames(sheetVariants({ side, size }), position, className)}
        {...props}
        {...focusHandlers}
      >
        {handle && (
          <span
            aria-hidden="true"
            className="bg-border absolute top-2 left-1/2 h-1 w-10 -translate-x-1/2 rounded-full [&+[data-slot=sheet-header]]:pt-6"
          />
        )}
        {children}
        {showClose && (
          <SheetPrimitive.Close asChild>
            <Button
              data-slot="sheet-close"
              type="button"
              variant="ghost"
              size={side === 'right' ? 'icon-sm' : 'icon'}
              aria-label="Schließen"
              className={
                side === 'right'
                  ? 'absolute top-4 right-5'
                  : 'absolute top-2 right-2 after:absolute after:inset-[-3px] max-lg:after:inset-[-3px]'
              }
            >
              <X />
            </Button>
          </SheetPrimitive.Close>
        )}
      </SheetPrimitive.Content>
    </SheetPrimitive.Portal>
  );
}

/**
 * There are no default variants, so `side` and `size` have to be passed. The sizes are empty by
 * themselves and get their width from the compound variants: `right` with `lg` gives `max-w-xl`,
 * while `bottom` with `lg` matches none and keeps its own `md:max-w-lg`.
 */
const sheetVariants = classVariants(
  [
    'z-50 flex flex-col overflow-y-auto bg-popover text-foreground shadow-xl animation-duration-300 outline-none',
    'data-[state=closed]:animate-out data-[state=open]:animate-in motion-reduce:animate-none!',
  ],
  {
    variants: {
      side: {
        right: [
          'inset-y-0 right-0 w-full border-l',
          'data-[state=closed]:slide-out-to-right data-[state=open]:slide-in-from-right',
        ],
        bottom: [
          'inset-x-0 bottom-0 max-h-[85dvh] overscroll-contain rounded-t-xl border-t md:mx-auto md:max-w-lg',
          'pb-[var(--app-safe-area-bottom,env(safe-area-inset-bottom,0px))]',
          'data-[state=closed]:slide-out-to-bottom data-[state=open]:slide-in-from-bottom',
        ],
      },
      size: { md: '', lg: '' },
    },
    compoundVariants: [
      { side: 'right', size: 'md', className: 'max-w-md' },
      { side: 'right', size: 'lg', className: 'max-w-xl' },
    ],
  },
);

/**
 * The wide right padding keeps the text clear of the close button. Directly after the grab bar,
 * the bar's sibling selector raises the top padding from 1rem to 1.5rem; anything rendered between
 * the two switches that off.
 */
export const SheetHeader = part('div', 'sheet-header', 'flex flex-col gap-1 border-b py-4 pr-16 pl-5');

/**
 * Grows into the free height of the column and may shrink below the height of its content.
 */
export const SheetBody = part(
  'div',
  'sheet-body',
  'min-h-0 flex-1 overflow-y-auto p-5',
  SCROLLS_WITH_ALL_CLASSES,
);

/**
 * Buttons share the width and never get narrower than their labels. When they do not fit in one
 * row, `wrap-reverse` puts the later ones above the first.
 */
export const SheetFooter = part(
  'div',
  'sheet-footer',
  'flex flex-wrap-reverse justify-end gap-2 border-t px-5 py-4 *:min-w-max *:flex-1',
);

/**
 * Radix names the dialog by this element, so a sheet needs one even if its title is only for
 * screen readers.
 */
export const SheetTitle = part(SheetPrimitive.Title, 'sheet-title', DIALOG_TITLE_CLASSES);

export const SheetDescription = part(
  SheetPrimitive.Description,
  'sheet-description',
  'text-sm text-muted-foreground',
);
