/*
 * Shows tooltips while keeping Radix's own parts unmounted until a trigger is awake. Tooltip puts
 * the root's props, the press handler and the trigger's state into context; TooltipTrigger renders
 * the real button with handlers for the waking events; TooltipContent renders nothing before that,
 * then the whole Radix tree. The button therefore lies outside the Radix root and keeps its place
 * in the page when the tooltip wakes.
 */
import { Slot, Tooltip as TooltipPrimitive } from 'radix-ui';
import { type ComponentProps, createContext, use, useState } from 'react';

import {
  type SleepingTrigger,
  type TriggerProps,
  TriggerStandIn,
  useSleepingTrigger,
  useTriggerProps,
} from './sleeping-trigger';
import { mergeClassNames } from './utils';

/**
 * Radix's root throws without a provider above it. This tells Tooltip whether it has to bring one.
 */
const HasProviderContext = createContext(false);

/** Around many labels: a pointer that has waited for one sees the next at once. */
export function TooltipProvider(props: ComponentProps<typeof TooltipPrimitive.Provider>) {
  return (
    <HasProviderContext value>
      <TooltipPrimitive.Provider delayDuration={400} skipDelayDuration={300} {...props} />
    </HasProviderContext>
  );
}

type RootProps = ComponentProps<typeof TooltipPrimitive.Root>;

const TooltipContext = createContext<{
  root: RootProps;
  /** Where a press brings the tooltip. */
  open: (() => void) | undefined;
  trigger: SleepingTrigger;
} | null>(null);

function useTooltip() {
  const tooltip = use(TooltipContext);
  if (!tooltip) throw new Error('Parts of a tooltip must stand inside of Tooltip');
  return tooltip;
}

type TooltipProps = RootProps & {
  /** For a trigger that does nothing else, as a finger can't hover. */
  opensOnPress?: boolean;
};

export function Tooltip({ opensOnPress = false, children, ...props }: TooltipProps) {
  const hasProvider = use(HasProviderContext);
  const [isOpen, setIsOpen] = useState(false);
  // With opensOnPress the state lives here, but an open or onOpenChange from the caller is spread
  // later and takes over.
  const root = opensOnPress ? { open: isOpen, onOpenChange: setIsOpen, ...props } : props;
  // Sets true and never toggles, so a second press leaves the tooltip in place.
  const open = opensOnPress ? () => setIsOpen(true) : undefined;
  // An explicit open={false} counts before defaultOpen, which is why this is ?? and not ||.
  const trigger = useSleepingTrigger(root.open ?? root.defaultOpen);

  const tooltip = <TooltipContext value={{ root, open, trigger }}>{children}</TooltipContext>;
  // A provider of its own shares no skip delay with other tooltips.
  return hasProvider ? tooltip : <TooltipProvider>{tooltip}</TooltipProvider>;
}

const WAKES = ['onPointerMove', 'onPointerLeave', 'onFocus', 'onBlur', 'onClick'] as const;

export function TooltipTrigger({ asChild = false, ...props }: TriggerProps & { asChild?: boolean }) {
  const { open, trigger } = useTooltip();
  const given = useTriggerProps(trigger, WAKES);

  // Must be spread after the given handlers to replace them. If open is undefined, nothing is
  // spread and they stay.
  const onPress = open && { onPointerDown: undefined, onClick: open }; // where others close
  const Element = asChild ? Slot.Root : 'button';
  // The outer Slot merges its handlers into those of the element, so the caller's onClick runs as
  // well. With asChild the element is a Slot too and hands everything on to the caller's child.
  return (
    <Slot.Root data-state="closed" {...given} {...onPress} ref={trigger.triggerRef}>
      <Element {...props} />
    </Slot.Root>
  );
}

export function TooltipContent({
  className,
  children,
  ...props
}: ComponentProps<typeof TooltipPrimitive.Content>) {
  const { root, open, trigger } = useTooltip();
  if (!trigger.isAwake) return null;

  return (
    <TooltipPrimitive.Root {...root}>
      <TooltipPrimitive.Trigger asChild>
        <TriggerStandIn trigger={trigger} />
      </TooltipPrimitive.Trigger>
      <TooltipPrimitive.Portal>
        <TooltipPrimitive.Content
          data-slot="tooltip-content"
          sideOffset={6}
          collisionPadding={8}
          onPointerDownOutside={(event) => {
            // The content sits in a portal, so its own trigger counts as outside. Without this,
            // pressing the trigger again would dismiss a tooltip that opensOnPress means to keep.
            if (open && trigger.triggerRef.current?.contains(event.target as Element)) event.preventDefault();
          }}
          className={mergeClassNames(
            'z-50 max-w-72 origin-(--radix-tooltip-content-transform-origin) rounded-md bg-tooltip px-2.5 py-1.5',
            'text-sm text-pretty text-tooltip-foreground select-none',
            'animate-in fade-in-0 zoom-in-95 motion-reduce:animate-none',
            'data-[state=closed]:animate-out data-[state=closed]:fade-out-0 data-[state=closed]:zoom-out-95',
            className,
          )}
          {...props}
        >
          {children}
          <TooltipPrimitive.Arrow width={10} height={5} className="fill-tooltip" />
        </TooltipPrimitive.Content>
      </TooltipPrimitive.Portal>
    </TooltipPrimitive.Root>
  );
}
