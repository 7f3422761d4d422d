/*
 * Draws a one-pixel line, across or down according to its orientation.
 */
import { Separator as SeparatorPrimitive } from 'radix-ui';

import { part } from './part';

/**
 * An object instead of a plain slot name, because `decorative` must reach the primitive too: it
 * takes the line out of the accessibility tree unless a caller sets it to false.
 */
export const Separator = part(
  SeparatorPrimitive.Root,
  { 'data-slot': 'separator', decorative: true },
  'shrink-0 bg-border data-[orientation=horizontal]:h-px data-[orientation=horizontal]:w-full',
  'data-[orientation=vertical]:w-px data-[orientation=vertical]:self-stretch',
);
