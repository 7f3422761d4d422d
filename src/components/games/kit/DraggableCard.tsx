/*
 * Draws one card of a drag game, coloured and marked by its status. Dragging itself is not handled
 * here; handlers and attributes for it arrive as ordinary div props.
 */
import { classVariants, mergeClassNames } from '@veltrana/design-system/utils';
import { GripVertical } from 'lucide-react';
import type { ComponentProps } from 'react';

import { type ItemStatus, ItemStatusIcon } from './GameMarks';

/**
 * The grip shows by default while the status is 'default', thus before checking; hasGrip overrides
 * that either way.
 */
type DraggableCardProps = ComponentProps<'div'> & { status: ItemStatus; hasGrip?: boolean };

/** What is dragged in a game; once the game is checked, it says whether it was right. */
export function DraggableCard({
  status,
  hasGrip = status === 'default',
  className,
  children,
  ...props
}: DraggableCardProps) {
  return (
    <div className={mergeClassNames(draggableCard({ status }), className)} {...props}>
      {hasGrip && <GripVertical aria-hidden className="text-muted-foreground -ml-1 size-4 shrink-0" />}
      {children}
      <ItemStatusIcon status={status} />
    </div>
  );
}

/**
 * Hover and active colours belong to the default status alone, so a checked card no longer answers
 * the pointer.
 */
const draggableCard = classVariants(
  'flex min-h-11 items-center gap-2 rounded-lg border px-3 py-2 text-left text-sm wrap-anywhere hyphens-auto',
  {
    variants: {
      status: {
        default: 'bg-background hover:bg-card-hover active:bg-card-active',
        success: 'border-clover/40 bg-clover-soft',
        error: 'border-scarlet/40 bg-scarlet-soft',
      },
    },
  },
);
