/*
 * Shows a floating toolbar with the number of chosen rows, the actions for them and a button that
 * clears the choice. It keeps no state: the caller passes the count in and changes it in answer to
 * `onClear`, and at zero the bar is gone. The actions come in as children, usually as
 * `SelectionBarAction`, which shrinks to its icon on narrow screens.
 */
import { X } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';

import { Button } from './button';
import { Tooltip, TooltipContent, TooltipTrigger } from './tooltip';
import { TooltipIconButton } from './TooltipButton';
import { mergeClassNames } from './utils';

type SelectionBarProps = ComponentProps<'div'> & {
  count: number;
  onClear: () => void;
};

/** Floats over a list while rows are chosen, and holds what can be done with them. */
export function SelectionBar({ count, onClear, children, className, ...props }: SelectionBarProps) {
  // Leaves the DOM instead of hiding, so the entry animation plays again with the next first row.
  if (count === 0) return null;

  // Below `sm` the bar spans the screen with 1rem at each side, and the count's auto margin pushes
  // the actions to the right. From `sm` on it is as wide as its content and centred by `left-1/2`
  // and the shift back by half its width. Its distance from the bottom grows with
  // `--app-bottom-bar-height`, which counts as 0 where it is not set.
  return (
    <div
      role="toolbar"
      data-slot="selection-bar"
      aria-label="Auswahl"
      className={mergeClassNames(
        'fixed bottom-[calc(var(--app-bottom-bar-height,0px)+1.5rem)] z-40 flex items-center gap-2',
        'rounded-full border bg-popover py-1.5 pr-2 pl-5 text-foreground shadow-lg',
        'max-sm:inset-x-4 sm:left-1/2 sm:max-w-[calc(100vw-2rem)] sm:-translate-x-1/2',
        'animate-in animation-duration-200 fade-in-0 slide-in-from-bottom-2 motion-reduce:animate-none',
        className,
      )}
      {...props}
    >
      <span aria-live="polite" className="text-sm font-medium whitespace-nowrap tabular-nums max-sm:mr-auto">
        {count} ausgewählt
      </span>
      <div
        data-slot="selection-bar-actions"
        // The box is larger than the buttons, or it would cut their focus outlines and touch areas.
        className="-mx-1 -my-2 flex min-w-0 [scrollbar-width:none] items-center gap-1 overflow-x-auto overflow-y-hidden px-1 py-2"
      >
        {children}
      </div>
      <span aria-hidden="true" className="bg-border h-5 w-px shrink-0" />
      <TooltipIconButton icon={<X />} label="Auswahl aufheben" onClick={onClear} />
    </div>
  );
}

type SelectionBarActionProps = ComponentProps<typeof Button> & { icon: ReactNode };

/**
 * The label is rendered twice. In the button it is only visually hidden below `sm`, so the icon
 * keeps an accessible name; the tooltip shows it to the eye there and is hidden from `sm` on,
 * where the button spells it out.
 */
export function SelectionBarAction({ icon, children, className, ...props }: SelectionBarActionProps) {
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button
          type="button"
          data-slot="selection-bar-action"
          variant="ghost"
          size="sm"
          className={mergeClassNames('max-sm:size-10 max-sm:px-0 max-sm:[&_svg]:size-5', className)}
          {...props}
        >
          {icon}
          <span className="max-sm:sr-only">{children}</span>
        </Button>
      </TooltipTrigger>
      <TooltipContent className="sm:hidden">{children}</TooltipContent>
    </Tooltip>
  );
}
