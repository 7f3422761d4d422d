/*
 * Dresses the Radix select: a trigger that shows the chosen value, and a floating list that shares
 * its look with the dropdown menu. Radix keeps the value and the open state in `Select`, and the
 * other parts reach both through its context, so they must be rendered inside it. `SelectOptions`
 * builds the whole list from data, while `SelectContent` with `SelectItem` leaves its make-up to
 * the caller.
 */
import { Check, ChevronDown, ChevronUp } from 'lucide-react';
import { Select as SelectPrimitive } from 'radix-ui';
import type { ComponentProps, ReactNode } from 'react';

import { MENU_CONTENT_CLASSES, MENU_ITEM_CLASSES } from './dropdown-menu';
import { classVariants, mergeClassNames } from './utils';

export const Select = SelectPrimitive.Root;
export const SelectValue = SelectPrimitive.Value;

type SelectTriggerProps = ComponentProps<typeof SelectPrimitive.Trigger> & {
  /** `field` in forms, `inline` for a choice in a list's header. */
  variant?: 'field' | 'inline';
};

/**
 * The children come first and the arrow last. `asChild` puts the arrow's svg straight into the
 * button: the `[&>svg]` classes match only a direct child, and the span Radix would otherwise
 * render would become the last one and take the truncation meant for the value.
 */
export function SelectTrigger({ variant = 'field', className, children, ...props }: SelectTriggerProps) {
  return (
    <SelectPrimitive.Trigger
      data-slot="select-trigger"
      data-variant={variant}
      className={mergeClassNames(selectTriggerVariants({ variant }), className)}
      {...props}
    >
      {children}
      <SelectPrimitive.Icon asChild>
        <ChevronDown />
      </SelectPrimitive.Icon>
    </SelectPrimitive.Trigger>
  );
}

/**
 * Both variants reach a touch height of 44px below `lg`: `field` has 40px less two 1px borders
 * plus 3px above and below, `inline` has 32px plus 6px above and below. The shared classes set
 * only the horizontal inset, so a new variant needs a vertical one of its own.
 */
export const selectTriggerVariants = classVariants(
  [
    'relative flex items-center justify-between text-left whitespace-nowrap transition-colors',
    'data-placeholder:enabled:text-placeholder disabled:cursor-not-allowed disabled:text-disabled',
    // The chosen value is the last text; a word before it ("Sortierung") stays whole.
    '[&>span:last-of-type]:min-w-0 [&>span:last-of-type]:truncate',
    '[&_svg]:pointer-events-none [&_svg]:shrink-0 [&>svg]:size-4',
    'max-lg:after:absolute max-lg:after:inset-x-0',
  ],
  {
    variants: {
      variant: {
        field: [
          'h-10 w-full gap-2 rounded-md border border-input bg-background px-3 text-base outline-none',
          'hover:border-input-hover focus:border-focus data-[state=open]:border-focus',
          'focus:inset-ring focus:inset-ring-focus data-[state=open]:inset-ring data-[state=open]:inset-ring-focus',
          'disabled:border-border disabled:bg-muted',
          'aria-invalid:border-destructive aria-invalid:focus:border-destructive-active',
          'aria-invalid:focus:inset-ring-destructive-active',
          '[&>svg]:text-muted-foreground disabled:[&>svg]:text-disabled max-lg:after:inset-y-[-3px]',
        ],
        inline: [
          'h-8 gap-1.5 rounded-full px-3 text-sm font-medium',
          'hover:bg-accent active:bg-accent-active data-[state=open]:bg-accent',
          'outline-offset-2 outline-ring focus-visible:outline-2',
          'disabled:bg-transparent max-lg:after:inset-y-[-6px]',
        ],
      },
    },
    defaultVariants: { variant: 'field' },
  },
);

/**
 * The offset, the collision padding and the two size variables of the trigger and the free height
 * work only with `popper`; a caller who passes `item-aligned` goes without them. Since `props` are
 * spread last, a caller can replace the distances as well.
 */
export function SelectContent({
  className,
  children,
  position = 'popper',
  ...props
}: ComponentProps<typeof SelectPrimitive.Content>) {
  return (
    <SelectPrimitive.Portal>
      <SelectPrimitive.Content
        data-slot="select-content"
        position={position}
        sideOffset={6}
        collisionPadding={8}
        className={mergeClassNames(
          MENU_CONTENT_CLASSES,
          'max-h-(--radix-select-content-available-height) min-w-(--radix-select-trigger-width)',
          'origin-(--radix-select-content-transform-origin)',
          className,
        )}
        {...props}
      >
        <SelectScrollUpButton />
        <SelectPrimitive.Viewport>{children}</SelectPrimitive.Viewport>
        <SelectScrollDownButton />
      </SelectPrimitive.Content>
    </SelectPrimitive.Portal>
  );
}

/**
 * Each value serves as the React key too, so it must be unique within the list, and Radix throws
 * on an item whose value is an empty string.
 */
type SelectOptionsProps = Omit<ComponentProps<typeof SelectContent>, 'children'> & {
  options: readonly { value: string; label: ReactNode }[];
};

/** The content of a select that offers one plain list. */
export function SelectOptions({ options, ...props }: SelectOptionsProps) {
  return (
    <SelectContent {...props}>
      {options.map(({ value, label }) => (
        <SelectItem key={value} value={value}>
          {label}
        </SelectItem>
      ))}
    </SelectContent>
  );
}

/**
 * Radix renders this button only while there is something hidden above, so it takes no room in a
 * short list.
 */
function SelectScrollUpButton() {
  return (
    <SelectPrimitive.ScrollUpButton data-slot="select-scroll-up-button" className={SCROLL_BUTTON_CLASSES}>
      <ChevronUp />
    </SelectPrimitive.ScrollUpButton>
  );
}

/**
 * The counterpart for what is hidden below.
 */
function SelectScrollDownButton() {
  return (
    <SelectPrimitive.ScrollDownButton data-slot="select-scroll-down-button" className={SCROLL_BUTTON_CLASSES}>
      <ChevronDown />
    </SelectPrimitive.ScrollDownButton>
  );
}

/**
 * Declared after the components that use it, which works because they read it when they render,
 * not while the module loads.
 */
const SCROLL_BUTTON_CLASSES = 'flex justify-center py-1 text-icon [&_svg]:size-4';

/**
 * Radix shows the content of `ItemText` in the trigger once the item is chosen. The check mark
 * therefore stays outside it, or it would turn up there as well.
 */
export function SelectItem({ className, children, ...props }: ComponentProps<typeof SelectPrimitive.Item>) {
  // `pr-8` keeps 32px free at the right: 8px to the edge, 16px for the mark and 8px between it and
  // the label.
  return (
    <SelectPrimitive.Item
      data-slot="select-item"
      className={mergeClassNames(MENU_ITEM_CLASSES, 'pr-8', className)}
      {...props}
    >
      <SelectPrimitive.ItemText>{children}</SelectPrimitive.ItemText>
      <span className="absolute right-2 flex size-4 items-center justify-center">
        <SelectPrimitive.ItemIndicator>
          <Check />
        </SelectPrimitive.ItemIndicator>
      </span>
    </SelectPrimitive.Item>
  );
}
