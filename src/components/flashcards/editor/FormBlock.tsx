import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { FieldMark } from '@veltrana/design-system/field';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronDown, Trash2 } from 'lucide-react';
import type { ReactNode } from 'react';

import { useUnfoldIntoSight } from './useUnfoldIntoSight';

type FormBlockProps = {
  title: string;
  defaultOpen?: boolean;
  isHighlighted?: boolean;
  removeLabel: string;
  /** Without it, the block has to stay. */
  onRemove?: () => void;
  children: ReactNode;
};

/** A part of a card that was added to it: it is filled in, or removed again. */
export function FormBlock({
  title,
  defaultOpen = true,
  isHighlighted = false,
  removeLabel,
  onRemove,
  children,
}: FormBlockProps) {
  return (
    <Collapsible
      {...useUnfoldIntoSight()}
      defaultOpen={defaultOpen}
      className={mergeClassNames(
        'min-w-0 rounded-lg border',
        isHighlighted ? 'border-slate/40 bg-slate-soft' : 'bg-muted',
      )}
    >
      <div className="flex items-center gap-1 pr-2">
        <CollapsibleTrigger
          className={mergeClassNames(
            'group/block flex min-h-12 flex-1 items-center gap-2 rounded-lg px-4 text-left text-sm font-semibold',
            'outline-offset-[-2px] outline-ring focus-visible:outline-2',
          )}
        >
          <ChevronDown
            aria-hidden
            className="size-4 shrink-0 transition-transform group-data-[state=closed]/block:-rotate-90"
          />
          {title}
          <FieldMark mark="required" />
        </CollapsibleTrigger>
        {onRemove && <TooltipIconButton icon={<Trash2 />} label={removeLabel} onClick={onRemove} />}
      </div>
      <CollapsibleContent className="flex flex-col gap-6 px-4 pb-4">{children}</CollapsibleContent>
    </Collapsible>
  );
}
