/*
 * Gives a textarea the input's look, resizable in height alone.
 */
import { inputClassName } from './input';
import { part } from './part';

export const Textarea = part(
  'textarea',
  'textarea',
  inputClassName,
  'min-h-24 resize-y px-3 py-2 print:field-sizing-content',
);
