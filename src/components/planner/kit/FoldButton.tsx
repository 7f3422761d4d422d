import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronDown } from 'lucide-react';

type FoldButtonProps = { isOpen: boolean; onClick: () => void; children: string; className?: string };

/** Shows the rest of a list, and puts it away again. */
export function FoldButton({ isOpen, children, ...props }: FoldButtonProps) {
  return (
    <Button type="button" variant="ghost" size="sm" aria-expanded={isOpen} {...props}>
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
