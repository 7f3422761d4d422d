import type { ComponentProps } from 'react';

import { inputClassName } from './input';
import { mergeClassNames } from './utils';

export function Textarea({ className, ...props }: ComponentProps<'textarea'>) {
  return (
    <textarea
      data-slot="textarea"
      className={mergeClassNames(
        inputClassName,
        'min-h-24 resize-y px-3 py-2 print:field-sizing-content',
        className,
      )}
      {...props}
    />
  );
}
