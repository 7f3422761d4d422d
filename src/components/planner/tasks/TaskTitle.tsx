import { ItemLink } from '@veltrana/design-system/item';
import { withSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import type { PlannerTask } from '@veltrana/shared/planner/view';

import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

/** The name of a row's task, which opens it. */
export function TaskTitle({ task: { id, status, title } }: { task: PlannerTask }) {
  const { openTask } = useLernplanerUiActions();
  return (
    <ItemLink asChild lines={3}>
      <button
        type="button"
        className={status === 'erledigt' ? 'text-muted-foreground line-through' : undefined}
        onClick={() => openTask(id)}
      >
        {withSoftHyphens(title)}
      </button>
    </ItemLink>
  );
}
