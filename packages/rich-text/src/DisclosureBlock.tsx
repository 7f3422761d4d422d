/*
 * Renders a foldable region whose trigger shows either a title or a label for what pressing it
 * does. Open state comes from the caller's open prop or, without one, from local state; changes
 * pass through changeOpen in both cases. The same value drives the label, the panel and its
 * inertness, so they stay in step.
 */
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronRight } from 'lucide-react';
import { type ComponentProps, useId, useState } from 'react';

type DisclosureBlockProps = Omit<ComponentProps<typeof Collapsible>, 'title' | 'variant'> & {
  /** Without one, the trigger says what pressing it does. */
  title?: string;
  lessLabel?: string;
  moreLabel?: string;
  triggerProps?: ComponentProps<typeof CollapsibleTrigger>;
};

/** A part of a text that stays folded away until it is opened. */
export function DisclosureBlock({
  children,
  className,
  defaultOpen = false,
  lessLabel = 'Weniger anzeigen',
  moreLabel = 'Mehr anzeigen',
  onOpenChange,
  open,
  title = '',
  triggerProps,
  ...props
}: DisclosureBlockProps) {
  // Unique per instance, so that the panel can name its own trigger as its label when a page holds
  // several blocks.
  const triggerId = `${useId()}-trigger`;
  // defaultOpen counts only at the first render; later changes to it have no effect.
  const [isOpenItself, setIsOpenItself] = useState(defaultOpen);
  const isOpen = open ?? isOpenItself;
  // A title of blanks alone counts as none, which would otherwise leave the trigger without
  // visible text.
  const isTitled = title.trim() !== '';

  function changeOpen(next: boolean) {
    // With open given, the caller decides: the request is only reported, and nothing moves until a
    // new open arrives.
    if (open === undefined) setIsOpenItself(next);
    onOpenChange?.(next);
  }

  // The panel stays mounted while closed, so its children keep their state, and inert keeps focus
  // out of them meanwhile.
  return (
    <Collapsible
      data-slot="disclosure"
      data-titled={isTitled || undefined}
      open={isOpen}
      onOpenChange={changeOpen}
      className={mergeClassNames(
        'rounded-lg border',
        isTitled ? 'border-subtle bg-card' : 'border-dashed border-secondary',
        className,
      )}
      {...props}
    >
      <CollapsibleTrigger
        id={triggerId}
        data-slot="disclosure-trigger"
        {...triggerProps}
        className={mergeClassNames(
          'group/trigger flex w-full items-center gap-2 rounded-lg px-3 text-left outline-ring',
          'transition-colors hover:bg-accent focus-visible:outline-2',
          isTitled
            ? 'min-h-11 py-2 font-semibold'
            : 'min-h-9 justify-center py-1.5 text-sm font-semibold text-foreground-secondary',
          triggerProps?.className,
        )}
      >
        <ChevronRight
          aria-hidden
          className={mergeClassNames(
            'size-4 shrink-0 text-icon transition-transform motion-reduce:transition-none',
            'group-data-[state=open]/trigger:rotate-90',
          )}
        />
        {isTitled ? title : isOpen ? lessLabel : moreLabel}
      </CollapsibleTrigger>
      <CollapsibleContent
        keepMounted
        data-slot="disclosure-panel"
        role="region"
        aria-labelledby={triggerId}
        inert={!isOpen}
        className={isTitled ? undefined : 'border-secondary border-t border-dashed'}
      >
        <div data-slot="disclosure-body" className={isTitled ? 'pr-3 pb-3 pl-9' : 'p-3'}>
          {children}
        </div>
      </CollapsibleContent>
    </Collapsible>
  );
}
