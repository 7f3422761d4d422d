import { Tabs as TabsPrimitive } from 'radix-ui';
import { type ComponentProps, createContext, use } from 'react';

import { mergeClassNames } from './utils';

export const Tabs = TabsPrimitive.Root;

/** `segmented` switches between a few views of one thing, `line` heads the sections of a page. */
type TabsVariant = 'segmented' | 'line';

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

export function TabsContent({ className, ...props }: ComponentProps<typeof TabsPrimitive.Content>) {
  return (
    <TabsPrimitive.Content
      data-slot="tabs-content"
      className={mergeClassNames(
        'rounded-md outline-offset-2 outline-ring focus-visible:outline-2',
        className,
      )}
      {...props}
    />
  );
}

// A grid, because only there all segments are as wide as the widest. In the dark a card is darker than
// the track, so there the active segment takes a lighter ground to stand out.
export const tabsSegmentedListClassName = mergeClassNames(
  'inline-grid h-10 cramped:h-auto cramped:min-h-10 auto-cols-[1fr] grid-flow-col items-center gap-1 rounded-full bg-muted p-1',
  'dark:[--color-card:var(--color-accent-active)]',
);

/** Also for plain links that look like tabs: the one with `aria-current="page"` is the active one. */
export const tabsSegmentedTriggerClassName = mergeClassNames(
  'relative inline-flex h-8 cramped:h-auto cramped:min-h-8 cramped:flex-col cramped:gap-0 items-center justify-center gap-1.5 rounded-full px-2.5 sm:px-4',
  'text-sm font-medium whitespace-nowrap cramped:whitespace-normal text-muted-foreground transition-colors hover:text-foreground',
  'outline-ring focus-visible:outline-2 disabled:cursor-not-allowed disabled:text-disabled',
  'data-[state=active]:bg-card data-[state=active]:text-foreground data-[state=active]:shadow-card',
  'aria-[current=page]:bg-card aria-[current=page]:text-foreground aria-[current=page]:shadow-card',
  '[&_svg]:pointer-events-none [&_svg]:size-4 [&_svg]:shrink-0',
  'max-lg:after:absolute max-lg:after:inset-x-0 max-lg:after:inset-y-[-6px]',
);

const LIST_CLASSES: Record<TabsVariant, string> = {
  segmented: tabsSegmentedListClassName,
  line: 'flex min-h-10 items-stretch gap-6 border-b max-lg:min-h-11',
};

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
