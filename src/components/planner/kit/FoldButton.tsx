import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronDown } from 'lucide-react';

import { holdInPlace } from '@/utils/holdInPlace';

type FoldButtonProps = { isOpen: boolean; onClick: () => void; children: string; className?: string };

/** Shows the rest of a list, and puts it away again. */
export function FoldButton({ isOpen, onClick, children, className }: FoldButtonProps) {
  return (
    <Button
      type="button"
      variant="ghost"
      size="sm"
      aria-expanded={isOpen}
      className={className}
      onClick={({ currentTarget }) => {
        if (isOpen) holdInPlace(currentTarget);
        onClick();
      }}
    >
      {children}
      <ChevronDown
        aria-hidden
        className={mergeClassNames(
          'transition-transform motion-reduce:transition-none',
          isOpen && 'rotate-180',
        )}
      />
    </Button>
  );
}
