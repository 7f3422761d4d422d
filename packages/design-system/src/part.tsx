import type { ClassValue } from 'clsx';
import { Slot } from 'radix-ui';
import type { ComponentProps, ElementType } from 'react';

import { mergeClassNames } from './utils';

type Look = [slot: string, ...classes: ClassValue[]];

/**
 * A part of the kit that is no more than an element with a look of its own.
 *
 * @__NO_SIDE_EFFECTS__
 */
export function part<Tag extends ElementType>(Tag: Tag, ...[slot, ...classes]: Look) {
  const Element: ElementType = Tag;
  return function Part({ className, ...props }: ComponentProps<Tag>) {
    return <Element data-slot={slot} className={mergeClassNames(classes, className)} {...props} />;
  };
}

/**
 * The same for an element whose look a child may take over, as links of the router do.
 *
 * @__NO_SIDE_EFFECTS__
 */
export function slottedPart<Tag extends 'a' | 'div'>(tag: Tag, ...look: Look) {
  const Own: ElementType = part(tag, ...look);
  const Slotted: ElementType = part(Slot.Root, ...look);
  return function SlottedPart({ asChild = false, ...props }: ComponentProps<Tag> & { asChild?: boolean }) {
    return asChild ? <Slotted {...props} /> : <Own {...props} />;
  };
}
