import { ChevronDown } from 'lucide-react';
import { Collapsible as CollapsiblePrimitive, Slot } from 'radix-ui';
import type { ComponentProps } from 'react';

import { useIsPrinting } from './useIsPrinting';
import { mergeClassNames } from './utils';

/** `details`: a row that opens a short text below it. Without a variant the parts have no look. */
type Look = { variant?: 'details' };

export function Collapsible({
  variant,
  className,
  ...props
}: ComponentProps<typeof CollapsiblePrimitive.Root> & Look) {
  return (
    <CollapsiblePrimitive.Root
      data-slot="collapsible"
      className={mergeClassNames(variant === 'details' && 'overflow-hidden rounded-lg', className)}
      {...props}
    />
  );
}

type CollapsibleTriggerProps = ComponentProps<typeof CollapsiblePrimitive.Trigger> & {
  /** `row`: all of a list's row, whose parts are the caller's. They see in `group/trigger` whether it is open. */
  variant?: Look['variant'] | 'row';
};

export function CollapsibleTrigger({ variant, className, children, ...props }: CollapsibleTriggerProps) {
  return (
    <CollapsiblePrimitive.Trigger
      data-slot="collapsible-trigger"
      className={mergeClassNames(
        variant && [
          'group/trigger flex w-full items-center gap-3 px-4 py-3 text-left text-sm transition-colors',
          'hover:bg-card-hover active:bg-card-active',
          'outline-offset-[-2px] outline-ring focus-visible:outline-2',
        ],
        variant === 'details' && [
          'min-h-11 justify-between py-2 font-medium',
          'disabled:cursor-not-allowed disabled:bg-transparent disabled:text-disabled',
        ],
        className,
      )}
      {...props}
    >
      <Slot.Slottable>{children}</Slot.Slottable>
      {variant === 'details' && (
        <ChevronDown
          aria-hidden
          className="size-4 shrink-0 transition-transform group-data-[state=open]/trigger:rotate-180"
        />
      )}
    </CollapsiblePrimitive.Trigger>
  );
}

type CollapsibleContentProps = ComponentProps<typeof CollapsiblePrimitive.Content> &
  Look & {
    /** Closed content is only hidden, so what was typed or opened inside it stays. */
    keepMounted?: boolean;
  };

/** On paper it is open, as nobody can open it there. */
export function CollapsibleContent({
  variant,
  keepMounted = false,
  className,
  ...props
}: CollapsibleContentProps) {
  const isPrinting = useIsPrinting();
  return (
    <CollapsiblePrimitive.Content
      data-slot="collapsible-content"
      forceMount={keepMounted || isPrinting || undefined}
      className={mergeClassNames(
        keepMounted && 'not-print:data-[state=closed]:hidden',
        variant === 'details' && 'flex flex-col gap-2 px-4 pb-4 text-sm text-muted-foreground',
        className,
      )}
      {...props}
    />
  );
}
