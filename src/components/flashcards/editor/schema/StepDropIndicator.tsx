import { createPortal } from 'react-dom';

import { formatSchemaStepNumber } from '../../view/schema-helpers';
import type { StepDragState } from './useStepDrag';

/** A line where the dragged step would go, with the number that it would carry there. */
export function StepDropIndicator({ indicator, slot }: StepDragState) {
  if (!indicator) return null;
  return createPortal(
    <div className="bg-primary pointer-events-none fixed z-100 h-0.5" style={indicator}>
      {slot && (
        <span className="bg-primary text-primary-foreground absolute top-1/2 left-0 flex h-6 min-w-6 -translate-1/2 items-center justify-center rounded-full px-1.5 text-xs font-semibold">
          {formatSchemaStepNumber(slot.parentPath.length, slot.index)}
        </span>
      )}
    </div>,
    document.body,
  );
}
