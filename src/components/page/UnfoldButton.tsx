import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, MouseEvent } from 'react';

import { holdInPlace } from '@/utils/holdInPlace';

type UnfoldButtonProps = Omit<ComponentProps<typeof Button>, 'onClick'> & {
  isOpen: boolean;
  onOpenChange: (isOpen: boolean) => void;
};

/** Unfolds what stands above it. It stays where it is when that folds away again, and its reader with it. */
export function UnfoldButton({ isOpen, onOpenChange, className, ...props }: UnfoldButtonProps) {
  function toggle({ currentTarget }: MouseEvent) {
    if (isOpen) holdInPlace(currentTarget);
    onOpenChange(!isOpen);
  }
  return (
    <Button
      type="button"
      size="sm"
      aria-expanded={isOpen}
      className={mergeClassNames('print:hidden', className)}
      onClick={toggle}
      {...props}
    />
  );
}
