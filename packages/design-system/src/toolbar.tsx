import { Toolbar as ToolbarPrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';

import { part } from './part';

/** A row of controls that is one stop for the tab key; the arrow keys lead on inside it. */
export const Toolbar = part(ToolbarPrimitive.Root, 'toolbar', 'flex flex-wrap items-center gap-1');

/** Makes its child, a button or a toggle, a stop on the row. Toggle groups inside need `rovingFocus={false}`. */
export function ToolbarItem(props: Omit<ComponentProps<typeof ToolbarPrimitive.Button>, 'asChild'>) {
  return <ToolbarPrimitive.Button asChild {...props} />;
}
