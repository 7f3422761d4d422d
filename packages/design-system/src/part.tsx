import type { ClassValue } from 'clsx';
import { Slot } from 'radix-ui';
import type { ComponentProps, ElementType } from 'react';

import { mergeClassNames } from './utils';

/** What styles and tests know a part by: its `data-slot`, or all attributes that it has from the start. */
type Mark<Tag extends ElementType> = string | (ComponentProps<Tag> & Record<`data-${string}`, string>);

/**
 * A part of the kit that is no more than an element with a look of its own.
 *
 * @__NO_SIDE_EFFECTS__
 */
export function part<Tag extends ElementType>(Tag: Tag, mark: Mark<Tag>, ...classes: ClassValue[]) {
  const Element: ElementType = Tag;
  const attributes = typeof mark === 'string' ? { 'data-slot': mark } : mark;
  function Part({ className, ...props }: ComponentProps<Tag>) {
    return <Element {...attributes} className={mergeClassNames(classes, className)} {...props} />;
  }
  Part.displayName = typeof mark === 'string' ? mark : (mark['data-slot'] ?? mark['data-sidebar']);
  return Part;
}

/**
 * The same for an element whose look a child may take over, as links of the router do.
 *
 * @__NO_SIDE_EFFECTS__
 */
export function slottedPart<Tag extends 'a' | 'button' | 'div'>(
  tag: Tag,
  mark: Mark<Tag>,
  ...classes: ClassValue[]
) {
  const Own: ElementType = part(tag, mark, ...classes);
  const Slotted: ElementType = part(Slot.Root as ElementType, mark, ...classes);
  return function SlottedPart({ asChild = false, ...props }: ComponentProps<Tag> & { asChild?: boolean }) {
    return asChild ? <Slotted {...props} /> : <Own {...props} />;
  };
}
