/*
 * Shows the solutions as a numbered list that stays closed until its button is pressed, and
 * supplies the round badge that the fields in the text use too. The list numbers its rows from one
 * by position, so a badge in the text matches a row as long as both numbers come from the same
 * order of solutions.
 */
import { Button } from '@veltrana/design-system/button';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { bringIntoSight } from '@veltrana/design-system/scroll';
import { ChevronDown } from 'lucide-react';
import { useState } from 'react';

import { alternativesOf } from '@/lib/cases/fillGapsGame';

/** What belongs into the gaps, for whoever asks. */
export function GapSolutionList({ solutions }: { solutions: readonly string[] }) {
  // Held here rather than inside the collapsible, because the button's wording and the mounting of
  // the list depend on it as well.
  const [isOpen, setIsOpen] = useState(false);
  // Without solutions there is no button either. The check follows useState because hooks can't be
  // skipped between renders.
  if (solutions.length === 0) return null;

  return (
    <Collapsible open={isOpen} onOpenChange={setIsOpen} className="flex flex-col items-start gap-3">
      <CollapsibleTrigger asChild>
        <Button variant="subtle" size="sm" className="group/trigger print:hidden">
          {isOpen ? 'Antwort ausblenden' : 'Antwort einblenden'}
          <ChevronDown
            aria-hidden
            className="transition-transform group-data-[state=open]/trigger:rotate-180 motion-reduce:transition-none"
          />
        </Button>
      </CollapsibleTrigger>
      <CollapsibleContent>
        {/* Paper unfolds everything, and would tell whoever hasn't asked. */}
        {isOpen && (
          <ol ref={bringIntoSight} className="flex flex-col gap-2 text-sm">
            {solutions.map((solution, index) => (
              <li key={index} className="flex items-center gap-2">
                <GapNumberBadge number={index + 1} />
                {alternativesOf(solution).join(' oder ')}
              </li>
            ))}
          </ol>
        )}
      </CollapsibleContent>
    </Collapsible>
  );
}

/** The number of a gap's solution in the list. */
export function GapNumberBadge({ number }: { number: number }) {
  // Fixed size and tabular digits keep badges of different numbers equally wide; shrink-0 keeps
  // them round beside a long solution.
  return (
    <span className="bg-muted text-foreground-secondary inline-flex size-5 shrink-0 items-center justify-center rounded-full text-xs font-medium tabular-nums">
      {number}
    </span>
  );
}
