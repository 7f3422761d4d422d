/*
 * Lists the changes of a task in a section that starts folded, with their number shown in the
 * folding row.
 */
import { Collapsible, CollapsibleContent } from '@veltrana/design-system/collapsible';
import { formatDayShort } from '@veltrana/shared/planner/formats';
import type { PlannerTask } from '@veltrana/shared/planner/view';

import { SheetSectionTrigger } from './SheetSection';

/** What has happened to a task, the latest first. */
export function TaskHistorySection({ task: { history } }: { task: PlannerTask }) {
  // `toReversed` makes a copy, so the stored history keeps its order. Keys count from the old end:
  // three entries get 3, 2, 1, and when a fourth is appended it gets 4 while the others keep
  // theirs. The row shows words in place of a count of 0.
  return (
    <Collapsible className="flex flex-col gap-3">
      <SheetSectionTrigger meta={history.length || 'noch keine Änderungen'}>Verlauf</SheetSectionTrigger>
      <CollapsibleContent>
        {history.length === 0 ? (
          <p className="text-muted-foreground text-sm">Noch keine Änderungen.</p>
        ) : (
          <ol className="flex flex-col gap-1.5 text-sm">
            {history.toReversed().map(({ on, text }, index) => (
              <li key={history.length - index}>
                <span className="text-muted-foreground tabular-nums">{formatDayShort(on)}</span> · {text}
              </li>
            ))}
          </ol>
        )}
      </CollapsibleContent>
    </Collapsible>
  );
}
