import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronRight } from 'lucide-react';

/** Turns with the fold that it stands in: inside a trigger with the class `group/trigger`. */
export function FoldChevron({ className }: { className?: string }) {
  return (
    <ChevronRight
      aria-hidden
      className={mergeClassNames(
        'text-icon size-4 shrink-0 transition-transform group-data-[state=open]/trigger:rotate-90 motion-reduce:transition-none',
        className,
      )}
    />
  );
}
