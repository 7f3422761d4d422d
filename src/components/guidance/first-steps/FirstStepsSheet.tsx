import { SheetContent, SheetTitle } from '@veltrana/design-system/sheet';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { focusFrame } from './focus';

export function FirstStepsSheet({
  onOpenAutoFocus,
  className,
  children,
  ...props
}: ComponentProps<typeof SheetContent>) {
  return (
    <SheetContent
      side="bottom"
      handle
      showClose={false}
      aria-describedby={undefined}
      onOpenAutoFocus={focusFrame(onOpenAutoFocus)}
      className={mergeClassNames('min-h-[min(30rem,85dvh)] overflow-hidden pt-3', className)}
      {...props}
    >
      <SheetTitle className="sr-only">Erste Schritte</SheetTitle>
      {children}
    </SheetContent>
  );
}
