import { Button } from '@veltrana/design-system/button';
import { Card, CardAction, CardContent, CardHeader, CardTitle } from '@veltrana/design-system/card';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { ChevronDown } from 'lucide-react';
import { useState } from 'react';

import { LinkedText } from '@/components/detail/text/LinkedText';

type CaseFactsCardProps = { facts: ContentRichText | null | undefined; defaultOpen?: boolean };

/** The facts, folded, above what is worked on. */
export function CaseFactsCard({ facts, defaultOpen = false }: CaseFactsCardProps) {
  const [isOpen, setIsOpen] = useState(defaultOpen);
  if (!facts?.json) return null;

  return (
    <Collapsible open={isOpen} onOpenChange={setIsOpen}>
      <Card size="sm">
        <CardHeader className="items-center">
          <CardTitle>Sachverhalt</CardTitle>
          <CardAction className="row-span-1 self-center print:hidden">
            <CollapsibleTrigger asChild>
              <Button
                type="button"
                variant="subtle"
                size="sm"
                className="[&>svg]:transition-transform data-[state=open]:[&>svg]:rotate-180"
              >
                {isOpen ? 'Zuklappen' : 'Aufklappen'}
                <ChevronDown aria-hidden />
              </Button>
            </CollapsibleTrigger>
          </CardAction>
        </CardHeader>
        <CollapsibleContent>
          <CardContent>
            <LinkedText data={facts} />
          </CardContent>
        </CollapsibleContent>
      </Card>
    </Collapsible>
  );
}
