import { Button } from '@veltrana/design-system/button';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { ChevronRight } from 'lucide-react';
import { type ReactNode, useRef } from 'react';

import { scrollToPart } from './useScrollToNewest';

type CollapsibleFormSectionProps = {
  label: string;
  defaultOpen?: boolean;
  onOpenChange?: (isOpen: boolean) => void;
  children: ReactNode;
};

/** Keeps the fields that few people need out of the way, and brings them into sight for those who do. */
export function CollapsibleFormSection({
  label,
  onOpenChange,
  children,
  ...props
}: CollapsibleFormSectionProps) {
  const section = useRef<HTMLDivElement>(null);
  return (
    <Collapsible
      ref={section}
      className="flex min-w-0 flex-col items-start gap-2"
      onOpenChange={(isOpen) => {
        if (isOpen) scrollToPart(section.current);
        onOpenChange?.(isOpen);
      }}
      {...props}
    >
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
