/*
 * Gives the Radix tabs two looks. The variant is set once, on the list, and reaches the triggers
 * inside through a context, so that both use matching classes. Which tab is active, and how keys
 * move between them, stays with the primitive.
 */
import { Tabs as TabsPrimitive } from 'radix-ui';
import { type ComponentProps, createContext, use } from 'react';

import { part } from './part';
import { tabsSegmentedListClassName, tabsSegmentedTriggerClassName } from './segmented-nav';
import { mergeClassNames } from './utils';

export const Tabs = TabsPrimitive.Root;

/** `segmented` switches between a few views of one thing, `line` heads the sections of a page. */
type TabsVariant = 'segmented' | 'line';

/**
 * The default holds for a trigger that has no `TabsList` above it.
 */
const TabsVariantContext = createContext<TabsVariant>('segmented');

export function TabsList({
  variant = 'segmented',
  className,
  ...props
}: ComponentProps<typeof TabsPrimitive.List> & { variant?: TabsVariant }) {
  return (
    <TabsVariantContext value={variant}>
      <TabsPrimitive.List
        data-slot="tabs-list"
        data-variant={variant}
        className={mergeClassNames(LIST_CLASSES[variant], className)}
        {...props}
      />
    </TabsVariantContext>
  );
}

export function TabsTrigger({ className, ...props }: ComponentProps<typeof TabsPrimitive.Trigger>) {
  const variant = use(TabsVariantContext);

  return (
    <TabsPrimitive.Trigger
      data-slot="tabs-trigger"
      className={mergeClassNames(TRIGGER_CLASSES[variant], className)}
      {...props}
    />
  );
}

export const TabsContent = part(
  TabsPrimitive.Content,
  'tabs-content',
  'rounded-md outline-offset-2 outline-ring focus-visible:outline-2',
);

const LIST_CLASSES: Record<TabsVariant, string> = {
  segmented: tabsSegmentedListClassName,
  line: 'flex min-h-10 items-stretch gap-6 border-b max-lg:min-h-11',
};

/**
 * For `line`, the `after` bar is 2px high and reaches 1px below the trigger, so it covers the
 * list's bottom border. That needs the list's `items-stretch`, which makes the triggers as tall as
 * the list. The bar has a colour only in the active state.
 */
const TRIGGER_CLASSES: Record<TabsVariant, string> = {
  segmented: tabsSegmentedTriggerClassName,
  line: mergeClassNames(
    'relative inline-flex items-center gap-1.5 text-sm font-medium whitespace-nowrap text-muted-foreground',
    'transition-colors outline-offset-[-2px] outline-ring hover:text-foreground focus-visible:outline-2',
    'disabled:cursor-not-allowed disabled:text-disabled [&_svg]:pointer-events-none [&_svg]:size-4',
    'after:absolute after:inset-x-0 after:-bottom-px after:h-0.5',
    'data-[state=active]:text-foreground data-[state=active]:after:bg-selected-strong',
  ),
};
