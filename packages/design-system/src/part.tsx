import type { ClassValue } from 'clsx';
import { Slot } from 'radix-ui';
import type { ComponentProps, ElementType } from 'react';

import { mergeClassNames } from './utils';

type Attributes<Tag extends ElementType> = ComponentProps<Tag> & Record<`data-${string}`, string>;

/**
 * A part of the kit that is no more than an element with a look of its own. Styles and tests know it by its `data-slot`;
 * one that has more attributes from the start brings them all.
 *
 * @__NO_SIDE_EFFECTS__
 */
export function part<Tag extends ElementType>(
  Tag: Tag,
  slot: string | Attributes<Tag>,
  ...classes: ClassValue[]
) {
  const Element: ElementType = Tag;
  const attributes: Record<`data-${string}`, string> =
    typeof slot === 'string' ? { 'data-slot': slot } : slot;
  let look: string | undefined;
  const getLook = () => (look ??= mergeClassNames(...classes)); // once, and not while the page starts
  function Part({ className, ...props }: ComponentProps<Tag>) {
    return <Element {...attributes} className={mergeClassNames(getLook(), className)} {...props} />;
  }
  Part.displayName = attributes['data-slot'] ?? attributes['data-sidebar'];
  return Part;
}

/**
 * The same for an element whose look a child may take over, as links of the router do.
 *
 * @__NO_SIDE_EFFECTS__
 */
export function slottedPart<Tag extends 'a' | 'button' | 'div'>(
  tag: Tag,
  slot: string | Attributes<Tag>,
  ...classes: ClassValue[]
) {
  const Own: ElementType = part(tag, slot, ...classes);
  const Slotted: ElementType = part(Slot.Root as ElementType, slot, ...classes);
  return function SlottedPart({ asChild = false, ...props }: ComponentProps<Tag> & { asChild?: boolean }) {
    return asChild ? <Slotted {...props} /> : <Own {...props} />;
  };
}
