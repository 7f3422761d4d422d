import { Button } from '@veltrana/design-system/button';
import { Plus } from 'lucide-react';
import type { ComponentProps } from 'react';

/** Adds to a card while the caret stays where somebody writes. */
export function AddPartButton({ children, ...props }: ComponentProps<typeof Button>) {
  return (
    <Button
      type="button"
      variant="secondary"
      size="sm"
      onMouseDown={(event) => event.preventDefault()}
      {...props}
    >
      <Plus />
      {children}
    </Button>
  );
}
