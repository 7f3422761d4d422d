import { Check, ChevronRight, Circle } from 'lucide-react';
import { DropdownMenu as MenuPrimitive, Slot } from 'radix-ui';
import { type ComponentProps, createContext, use } from 'react';

import { FLOATING_ANIMATION_CLASSES, ignoreWhileClosing } from './closing';
import { useMenuButtonFocus } from './focus-return';
import { part } from './part';
import {
  type SleepingTrigger,
  TriggerStandIn,
  useSleepingTrigger,
  useTriggerProps,
} from './sleeping-trigger';
import { classVariants, mergeClassNames } from './utils';

export const MENU_CONTENT_CLASSES = mergeClassNames(
  'z-50 min-w-32 overflow-hidden rounded-lg border bg-popover p-1 text-foreground shadow-lg',
  'max-w-[calc(100vw-1rem)] wrap-anywhere',
  FLOATING_ANIMATION_CLASSES,
);

export const MENU_ITEM_BASE_CLASSES = mergeClassNames(
  'relative flex cursor-default items-center gap-2 rounded-md px-2 py-1.5 text-sm outline-none select-none',
  'max-lg:min-h-11 [&_svg]:pointer-events-none [&_svg]:size-4 [&_svg]:shrink-0 [&_svg]:text-icon',
);

/**
 * Radix moves the focus to the item under the pointer as well, so the focus style also serves as
 * the hover style.
 */
export const MENU_ITEM_CLASSES = mergeClassNames(
  MENU_ITEM_BASE_CLASSES,
  'focus:bg-accent data-disabled:pointer-events-none data-disabled:text-disabled',
  'data-disabled:[&_svg]:text-disabled',
);

type RootProps = ComponentProps<typeof MenuPrimitive.Root>;

/**
 * Null as the default lets useMenu tell a part that stands outside of DropdownMenu.
 */
const MenuContext = createContext<{ root: RootProps; trigger: SleepingTrigger } | null>(null);

function useMenu() {
  const menu = use(MenuContext);
  if (!menu) throw new Error('Parts of a menu must stand inside of DropdownMenu');
  return menu;
}

export function DropdownMenu({ children, ...root }: RootProps) {
  // A given `open` counts before `defaultOpen`, even when it is false: `open={false} defaultOpen`
  // yields false. With neither of them the hook gets undefined.
  const trigger = useSleepingTrigger(root.open ?? root.defaultOpen);
  return <MenuContext value={{ root, trigger }}>{children}</MenuContext>;
}

// Keys count only once the menu listens to the page: whoever uses them has come to its button before.
const WAKES = ['onPointerMove', 'onFocus'] as const;
const OPENS = ['onPointerDown', 'onKeyDown'] as const;

/**
 * Stands outside of the Radix root, so it has to set the menu attributes itself.
 */
export function DropdownMenuTrigger({
  asChild = false,
  ...props
}: ComponentProps<typeof MenuPrimitive.Trigger>) {
  const { trigger } = useMenu();
  const given = useTriggerProps(trigger, WAKES, OPENS);
  const Element = asChild ? Slot.Root : 'button';
  // The outer slot lays its attributes, handlers and ref onto the element inside. The closed state
  // comes first, so that whatever the trigger gives can replace it. A disabled button gets none of
  // these handlers, and so can neither wake nor open the menu. With `asChild` the inner element is
  // a slot too, and all of it lands on the caller's own element.
  return (
    <Slot.Root
      aria-haspopup="menu"
      aria-expanded={false}
      data-state="closed"
      data-disabled={props.disabled ? '' : undefined}
      {...(!props.disabled && given)}
      ref={trigger.triggerRef}
    >
      <Element type="button" {...props} />
    </Slot.Root>
  );
}

/**
 * These four are plain Radix parts. They need the Radix root, which DropdownMenuContent mounts and
 * DropdownMenu does not.
 */
export const DropdownMenuGroup = MenuPrimitive.Group;
export const DropdownMenuPortal = MenuPrimitive.Portal;
export const DropdownMenuSub = MenuPrimitive.Sub;
export const DropdownMenuRadioGroup = MenuPrimitive.RadioGroup;

export function DropdownMenuContent({ className, ...props }: ComponentProps<typeof MenuPrimitive.Content>) {
  const { root, trigger } = useMenu();
  const focusHandlers = useMenuButtonFocus(props);
  // Has to come after the hooks, which must run in the same order whether the menu is asleep or
  // awake. Until then the items are not mounted either.
  if (!trigger.isAwake) return null;

  // Here the props given to DropdownMenu, such as `open` and `onOpenChange`, reach Radix at last.
  // On the content, a caller's props replace the offsets and marks before them, while the focus
  // handlers are made from those props and must stay last.
  return (
    <MenuPrimitive.Root {...root}>
      <MenuPrimitive.Trigger asChild>
        <TriggerStandIn trigger={trigger} />
      </MenuPrimitive.Trigger>
      <MenuPrimitive.Portal>
        <MenuPrimitive.Content
          data-slot="dropdown-menu-content"
          {...ignoreWhileClosing}
          sideOffset={6}
          collisionPadding={8}
          className={mergeClassNames(MENU_CONTENT_CLASSES, FITTED_CLASSES, className)}
          {...props}
          {...focusHandlers}
        />
      </MenuPrimitive.Portal>
    </MenuPrimitive.Root>
  );
}

/**
 * Radix measures the room between the button and the window's edge and sets these properties; a
 * longer menu scrolls within that height, and it grows from the side of its button.
 */
const FITTED_CLASSES = mergeClassNames(
  'max-h-(--radix-dropdown-menu-content-available-height) overflow-y-auto',
  'origin-(--radix-dropdown-menu-content-transform-origin)',
);

type Inset = {
  /** Lines the text up with that of checkbox and radio items. */
  inset?: boolean;
};

export function DropdownMenuSubTrigger({
  className,
  inset = false,
  children,
  ...props
}: ComponentProps<typeof MenuPrimitive.SubTrigger> & Inset) {
  return (
    <MenuPrimitive.SubTrigger
      data-slot="dropdown-menu-sub-trigger"
      className={mergeClassNames(
        MENU_ITEM_CLASSES,
        'data-[state=open]:bg-accent',
        inset && 'pl-8',
        className,
      )}
      {...props}
    >
      {children}
      <ChevronRight className="ml-auto" />
    </MenuPrimitive.SubTrigger>
  );
}

/**
 * Brings no portal of its own, unlike DropdownMenuContent.
 */
export function DropdownMenuSubContent({
  className,
  ...props
}: ComponentProps<typeof MenuPrimitive.SubContent>) {
  // In the shifts below, 100% is the submenu's own width. One 200px wide that opens to the right
  // with 150px of room moves by min(0px, 150px - 200px) = -50px; with 300px of room the result is
  // 0px and it stays put.
  return (
    <MenuPrimitive.SubContent
      data-slot="dropdown-menu-sub-content"
      {...ignoreWhileClosing}
      collisionPadding={8}
      className={mergeClassNames(
        MENU_CONTENT_CLASSES,
        FITTED_CLASSES,
        // Where neither side has room for it, on phones, it comes to lie over its menu.
        'data-[side=left]:translate-x-[max(0px,100%-var(--radix-dropdown-menu-content-available-width))]',
        'data-[side=right]:translate-x-[min(0px,var(--radix-dropdown-menu-content-available-width)-100%)]',
        className,
      )}
      {...props}
    />
  );
}

const menuItemVariants = classVariants(MENU_ITEM_CLASSES, {
  variants: {
    variant: {
      default: '',
      destructive: 'text-destructive focus:bg-scarlet-soft [&_svg]:text-destructive',
    },
    inset: { true: 'pl-8', false: '' },
  },
});

export function DropdownMenuItem({
  className,
  variant = 'default',
  inset = false,
  ...props
}: ComponentProps<typeof MenuPrimitive.Item> & Inset & { variant?: 'default' | 'destructive' }) {
  return (
    <MenuPrimitive.Item
      data-slot="dropdown-menu-item"
      data-variant={variant}
      className={mergeClassNames(menuItemVariants({ variant, inset }), className)}
      {...props}
    />
  );
}

/**
 * The indicator shows its tick only while the item is checked. The padding on the left is there
 * either way, so the text does not jump.
 */
export function DropdownMenuCheckboxItem({
  className,
  children,
  ...props
}: ComponentProps<typeof MenuPrimitive.CheckboxItem>) {
  return (
    <MenuPrimitive.CheckboxItem
      data-slot="dropdown-menu-checkbox-item"
      className={mergeClassNames(MENU_ITEM_CLASSES, 'pl-8', className)}
      {...props}
    >
      <span className={INDICATOR_CLASSES}>
        <MenuPrimitive.ItemIndicator>
          <Check />
        </MenuPrimitive.ItemIndicator>
      </span>
      {children}
    </MenuPrimitive.CheckboxItem>
  );
}

/**
 * Which item is chosen is known to the DropdownMenuRadioGroup around it. The dot needs `!` for its
 * size, because the row's own classes already set every icon inside to `size-4`.
 */
export function DropdownMenuRadioItem({
  className,
  children,
  ...props
}: ComponentProps<typeof MenuPrimitive.RadioItem>) {
  return (
    <MenuPrimitive.RadioItem
      data-slot="dropdown-menu-radio-item"
      className={mergeClassNames(MENU_ITEM_CLASSES, 'pl-8', className)}
      {...props}
    >
      <span className={mergeClassNames(INDICATOR_CLASSES, '[&_svg]:size-2! [&_svg]:fill-current')}>
        <MenuPrimitive.ItemIndicator>
          <Circle />
        </MenuPrimitive.ItemIndicator>
      </span>
      {children}
    </MenuPrimitive.RadioItem>
  );
}

/**
 * In Tailwind's default spacing the mark spans 0.5rem to 1.5rem from the left, which leaves 0.5rem
 * before the text that `pl-8` starts at 2rem.
 */
const INDICATOR_CLASSES = 'absolute left-2 flex size-4 items-center justify-center';

/**
 * Not an item: arrow keys pass over it.
 */
export function DropdownMenuLabel({
  className,
  inset = false,
  ...props
}: ComponentProps<typeof MenuPrimitive.Label> & Inset) {
  return (
    <MenuPrimitive.Label
      data-slot="dropdown-menu-label"
      className={mergeClassNames('px-2 py-1.5 type-label text-muted-foreground', inset && 'pl-8', className)}
      {...props}
    />
  );
}

/**
 * The negative margin undoes the menu's `p-1`, so the line runs from edge to edge.
 */
export const DropdownMenuSeparator = part(
  MenuPrimitive.Separator,
  'dropdown-menu-separator',
  '-mx-1 my-1 h-px bg-border',
);
