import { Toolbar as ToolbarPrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';

import { mergeClassNames } from './utils';

/** A row of controls that is one stop for the tab key; the arrow keys lead on inside it. */
export function Toolbar({ className, ...props }: ComponentProps<typeof ToolbarPrimitive.Root>) {
  return (
    <ToolbarPrimitive.Root
      data-slot="toolbar"
      className={mergeClassNames('flex flex-wrap items-center gap-1', className)}
      {...props}
    />
  );
}

/** Makes its child, a button or a toggle, a stop on the row. Toggle groups inside need `rovingFocus={false}`. */
export function ToolbarItem(props: Omit<ComponentProps<typeof ToolbarPrimitive.Button>, 'asChild'>) {
  return <ToolbarPrimitive.Button asChild {...props} />;
}
