import { Slot, Tooltip as TooltipPrimitive } from 'radix-ui';
import {
  type ComponentProps,
  createContext,
  type RefObject,
  use,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';

import { mergeClassNames } from './utils';

// A screen has dozens of tooltips, and hardly one of them is ever seen. So each begins as its trigger alone.
// The primitive's parts come when somebody first turns to it. They get a stand-in for the trigger, which
// hands on what they ask of theirs to the element that has been on the page all along.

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
type TriggerProps = ComponentProps<typeof TooltipPrimitive.Trigger>;

const TooltipContext = createContext<{
  root: RootProps;
  /** Where a press brings the tooltip. */
  open: (() => void) | undefined;
  isAwake: boolean;
  wake: () => void;
  triggerRef: RefObject<HTMLButtonElement | null>;
  /** Takes what the primitive wants its trigger to be and to listen to. */
  giveRef: RefObject<((props: TriggerProps) => void) | null>;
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
  const root = opensOnPress ? { open: isOpen, onOpenChange: setIsOpen, ...props } : props;
  const open = opensOnPress ? () => setIsOpen(true) : undefined;
  const [wasCalled, setWasCalled] = useState(false);
  const isAwake = wasCalled || Boolean(root.open ?? root.defaultOpen);
  const triggerRef = useRef<HTMLButtonElement>(null);
  const giveRef = useRef<(props: TriggerProps) => void>(null);

  const tooltip = (
    <TooltipContext value={{ root, open, isAwake, wake: () => setWasCalled(true), triggerRef, giveRef }}>
      {children}
    </TooltipContext>
  );
  return hasProvider ? tooltip : <TooltipProvider>{tooltip}</TooltipProvider>;
}

export function TooltipTrigger({ asChild = false, ...props }: TriggerProps) {
  const { open, wake, triggerRef, giveRef } = useTooltip();
  const [given, give] = useState<TriggerProps>();
  useImperativeHandle(giveRef, () => give, []);

  // The last event is the one that counts: a pointer that has left again wants no tooltip.
  const lastEventRef = useRef<(tooltip: TriggerProps) => void>(null);
  const keep = (event: (tooltip: TriggerProps) => void) => {
    lastEventRef.current = event;
    wake();
  };
  const whileAsleep: TriggerProps = {
    onPointerMove: (event) => keep((tooltip) => tooltip.onPointerMove?.(event)),
    onPointerLeave: (event) => keep((tooltip) => tooltip.onPointerLeave?.(event)),
    onFocus: (event) => keep((tooltip) => tooltip.onFocus?.(event)),
    onBlur: (event) => keep((tooltip) => tooltip.onBlur?.(event)),
    onClick: (event) => keep((tooltip) => tooltip.onClick?.(event)),
  };
  useLayoutEffect(() => {
    if (!given) return;
    lastEventRef.current?.(given);
    lastEventRef.current = null;
  }, [given]);

  const onPress = open && { onPointerDown: undefined, onClick: open }; // where others close
  const Element = asChild ? Slot.Root : 'button';
  return (
    <Slot.Root data-state="closed" {...(given ?? whileAsleep)} {...onPress} ref={triggerRef}>
      <Element {...props} />
    </Slot.Root>
  );
}

export function TooltipContent({
  className,
  children,
  ...props
}: ComponentProps<typeof TooltipPrimitive.Content>) {
  const { root, open, isAwake, triggerRef } = useTooltip();
  if (!isAwake) return null;

  return (
    <TooltipPrimitive.Root {...root}>
      <TooltipPrimitive.Trigger asChild>
        <TriggerStandIn />
      </TooltipPrimitive.Trigger>
      <TooltipPrimitive.Portal>
        <TooltipPrimitive.Content
          data-slot="tooltip-content"
          sideOffset={6}
          collisionPadding={8}
          onPointerDownOutside={(event) => {
            if (open && triggerRef.current?.contains(event.target as Element)) event.preventDefault();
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

function TriggerStandIn({ ref, ...props }: TriggerProps) {
  const { triggerRef, giveRef } = useTooltip();
  useImperativeHandle(ref, () => triggerRef.current!);
  useLayoutEffect(() => giveRef.current?.(props));
  return null;
}
