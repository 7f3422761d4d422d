import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

type FoldableProps = Omit<ComponentProps<'div'>, 'style'> & {
  /** How much of it shows. Undefined: all fits, and nothing folds. */
  height: number | string | undefined;
  /** How its end fades while it is folded. */
  mask?: string;
};

/** A long text or list of which the beginning shows, until an `UnfoldButton` is pressed. On paper all of it shows. */
export function Foldable({ height, mask, className, ...props }: FoldableProps) {
  return (
    <div
      className={mergeClassNames(
        'print:max-h-none! print:mask-none!',
        height !== undefined &&
          'overflow-clip transition-[max-height] duration-200 ease-in-out motion-reduce:transition-none',
        className,
      )}
      style={{ maxHeight: height, maskImage: mask }}
      {...props}
    />
  );
}
