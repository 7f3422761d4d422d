import { SortableHandle, SortableItem } from '@veltrana/design-system/sortable-list';
import { GripVertical } from 'lucide-react';
import type { ReactNode } from 'react';

type SortableGameOptionItemProps = {
  id: string;
  /** As it is read aloud while it moves. */
  label: string;
  /** Beside what is dragged. */
  action: ReactNode;
  children: ReactNode;
};

export function SortableGameOptionItem({ id, label, action, children }: SortableGameOptionItemProps) {
  return (
    <SortableItem id={id} label={label} className="group/row flex items-center gap-1 rounded-lg">
      <SortableHandle asChild>
        <div className="bg-card hover:bg-card-hover flex min-h-11 min-w-0 flex-1 items-center gap-2 rounded-lg border px-3 py-2 text-sm group-data-dragging/row:cursor-grabbing">
          <GripVertical aria-hidden className="text-muted-foreground -ml-1 size-4 shrink-0" />
          {children}
        </div>
      </SortableHandle>
      {action}
    </SortableItem>
  );
}
