import { mergeClassNames } from '@veltrana/design-system/utils';
import { Children, type ComponentProps } from 'react';

import { joinReferences } from '@/lib/content/statuteReferences';

/** What somebody wrote without an editor, with its line breaks. No line ends inside a reference to a statute. */
export function PlainText({ children, className, ...props }: ComponentProps<'p'>) {
  return (
    <p {...props} className={mergeClassNames('wrap-anywhere whitespace-pre-wrap', className)}>
      {Children.map(children, (part) => (typeof part === 'string' ? joinReferences(part) : part))}
    </p>
  );
}
