import { Slot } from 'radix-ui';
import type { ComponentProps } from 'react';

import { activeAttributes, type ActiveState } from './activeAttributes';

export type FrameLinkProps = ComponentProps<'a'> & ActiveState & { asChild?: boolean };

/** An entry of the navigation, whatever bar it stands in. */
export function FrameLink({ asChild = false, isActive = false, ...props }: FrameLinkProps) {
  const Element = asChild ? Slot.Root : 'a';
  return <Element {...activeAttributes(isActive)} {...props} />;
}
