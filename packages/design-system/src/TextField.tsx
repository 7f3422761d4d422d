/*
 * Puts an input into a LabelledField. The caller's props come after the control attributes and win
 * over them; className goes to the input.
 */
import type { ComponentProps } from 'react';

import { Input } from './input';
import { LabelledField, type LabelledFieldProps } from './LabelledField';

type TextFieldProps = ComponentProps<typeof Input> & Omit<LabelledFieldProps, 'children' | 'className'>;

export function TextField({ id, label, description, error, mark, ...props }: TextFieldProps) {
  const field = { id, label, description, error, mark };
  return <LabelledField {...field}>{(control) => <Input {...control} {...props} />}</LabelledField>;
}
