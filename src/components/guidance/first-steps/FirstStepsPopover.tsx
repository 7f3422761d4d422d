import { PopoverContent } from '@veltrana/design-system/popover';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { getFirstStepsPanelActions } from '@/stores/firstStepsPanel.store';

import { focusFrame } from './focus';

const COLLISION_PADDING = { top: 16, right: 16, bottom: 12, left: 16 };

export function FirstStepsPopover({
  onOpenAutoFocus,
  className,
  ...props
}: ComponentProps<typeof PopoverContent>) {
  return (
    <PopoverContent
      side="right"
      align="end"
      sideOffset={20}
      collisionPadding={COLLISION_PADDING}
      aria-label="Erste Schritte"
      data-slot="first-steps-popover"
      onOpenAutoFocus={focusFrame(onOpenAutoFocus)}
      // A dialog that opens by itself takes the focus. That isn't the user closing the panel.
      onFocusOutside={(event) => event.preventDefault()}
      // Nor is going on to another page, which the panel would lie over.
      onPointerDownOutside={({ target }) => {
        if ((target as Element).closest('a[href]')) getFirstStepsPanelActions().closePanel();
      }}
      className={mergeClassNames(
        'flex w-96 max-w-[calc(100vw-2rem)] flex-col overflow-hidden p-0',
        'max-h-[min(42rem,var(--radix-popover-content-available-height))]',
        'min-h-[min(30rem,var(--radix-popover-content-available-height))]',
        className,
      )}
      {...props}
    />
  );
}
