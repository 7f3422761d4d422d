import { Tooltip as TooltipPrimitive } from 'radix-ui';
import { type ComponentProps, createContext, use } from 'react';

import { mergeClassNames } from './utils';

const HasProviderContext = createContext(false);

/** Around many labels: a pointer that has waited for one sees the next at once. */
export function TooltipProvider(props: ComponentProps<typeof TooltipPrimitive.Provider>) {
  return (
    <HasProviderContext value>
      <TooltipPrimitive.Provider delayDuration={400} skipDelayDuration={300} {...props} />
    </HasProviderContext>
  );
}

export function Tooltip(props: ComponentProps<typeof TooltipPrimitive.Root>) {
  const hasProvider = use(HasProviderContext);
  const tooltip = <TooltipPrimitive.Root {...props} />;
  return hasProvider ? tooltip : <TooltipProvider>{tooltip}</TooltipProvider>;
}

export const TooltipTrigger = TooltipPrimitive.Trigger;

export function TooltipContent({
  className,
  children,
  ...props
}: ComponentProps<typeof TooltipPrimitive.Content>) {
  return (
    <TooltipPrimitive.Portal>
      <TooltipPrimitive.Content
        data-slot="tooltip-content"
        sideOffset={6}
        collisionPadding={8}
        className={mergeClassNames(
          'z-50 max-w-72 origin-(--radix-tooltip-content-transform-origin) rounded-md bg-tooltip px-2.5 py-1.5',
          'text-sm text-balance text-tooltip-foreground select-none',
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
  );
}
