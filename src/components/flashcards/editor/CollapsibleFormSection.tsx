import { Button } from '@veltrana/design-system/button';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';

import { useUnfoldIntoSight } from './useUnfoldIntoSight';

type CollapsibleFormSectionProps = { label: string; children: ReactNode };

/** Keeps the fields that few people need out of the way, and brings them into sight for those who do. */
export function CollapsibleFormSection({ label, children }: CollapsibleFormSectionProps) {
  return (
    <Collapsible {...useUnfoldIntoSight()} className="flex min-w-0 flex-col items-start gap-2">
      <CollapsibleTrigger asChild>
        <Button type="button" variant="ghost" size="sm" className="group/section -ml-3">
          <ChevronRight className="transition-transform group-data-[state=open]/section:rotate-90" />
          {label}
        </Button>
      </CollapsibleTrigger>
      <CollapsibleContent className="w-full">{children}</CollapsibleContent>
    </Collapsible>
  );
}
