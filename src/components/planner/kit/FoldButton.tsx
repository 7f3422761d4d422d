/*
 * Adds to UnfoldButton a chevron that points down while closed and up while open.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronDown } from 'lucide-react';
import type { ComponentProps } from 'react';

import { UnfoldButton } from '@/components/page/UnfoldButton';

/** Shows the rest of a list, and puts it away again. */
export function FoldButton({ children, ...props }: ComponentProps<typeof UnfoldButton>) {
  // A variant from the caller wins, as props come later. isOpen stays among them because
  // UnfoldButton needs it too.
  return (
    <UnfoldButton variant="ghost" {...props}>
      {children}
      <ChevronDown
        aria-hidden
        className={mergeClassNames(
          'transition-transform motion-reduce:transition-none',
          props.isOpen && 'rotate-180',
        )}
      />
    </UnfoldButton>
  );
}
