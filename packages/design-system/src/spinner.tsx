import { LoaderCircle as LoaderIcon } from 'lucide-react';
import type { ComponentProps } from 'react';

import { mergeClassNames } from './utils';

export { LoaderIcon };

export function Spinner({ className, ...props }: ComponentProps<typeof LoaderIcon>) {
  return (
    <LoaderIcon
      role="status"
      aria-label="Lädt"
      className={mergeClassNames('size-4 animate-spin', className)}
      {...props}
    />
  );
}
