import { type ComponentProps, type KeyboardEvent, useState } from 'react';

import { Input } from './input';
import { InputGroup, InputGroupAddon, InputGroupInput } from './input-group';
import { mergeClassNames } from './utils';

type NumberInputProps = Omit<
  ComponentProps<'input'>,
  'max' | 'min' | 'onChange' | 'step' | 'type' | 'value'
> & {
  /** NaN while nothing, or no number, is entered. */
  value: number;
  onChange: (value: number) => void;
  /** What is counted: "min". */
  suffix?: string;
  /** How far the arrow keys lead, and where they end. */
  step?: number;
  min?: number;
  max?: number;
};

/**
 * Tells numbers as they are typed; whoever asks for them checks their range. A browser's own field for numbers takes
 * "1.000" for one, drops the comma where the browser speaks English, and counts on under the mouse wheel.
 */
export function NumberInput({
  value,
  onChange,
  suffix,
  step = 1,
  min = 0,
  max = Infinity,
  className,
  onKeyDown,
  ...props
}: NumberInputProps) {
  const [typed, setTyped] = useState('');

  function count(event: KeyboardEvent<HTMLInputElement>) {
    onKeyDown?.(event);
    if (event.key !== 'ArrowUp' && event.key !== 'ArrowDown') return;
    event.preventDefault(); // the caret stays
    const steps = (value || 0) / step;
    const next = step * (event.key === 'ArrowUp' ? Math.floor(steps) + 1 : Math.ceil(steps) - 1);
    onChange(Math.min(max, Math.max(min, next)));
  }

  const input: ComponentProps<'input'> = {
    role: 'spinbutton',
    'aria-valuenow': Number.isNaN(value) ? undefined : value,
    inputMode: 'numeric',
    autoComplete: 'off',
    ...props,
    value: Object.is(readNumber(typed), value) ? typed : writeNumber(value),
    onKeyDown: count,
    onChange({ target }) {
      const text = target.value.replaceAll(/[^\d.,\s]/g, '');
      setTyped(text);
      onChange(readNumber(text));
    },
  };
  if (!suffix) return <Input className={mergeClassNames('tabular-nums', className)} {...input} />;
  return (
    <InputGroup className={className}>
      <InputGroupInput className="tabular-nums" {...input} />
      <InputGroupAddon align="inline-end">{suffix}</InputGroupAddon>
    </InputGroup>
  );
}
NumberInput.displayName = 'NumberInput';

/** "1.000" has a thousand, "1,5" and "1.5" have one and a half. */
function readNumber(text: string) {
  const number = text.replaceAll(/\s|\.(?=\d{3}(?!\d))/g, '').replace(',', '.');
  return number === '' ? NaN : Number(number);
}

function writeNumber(value: number) {
  return Number.isNaN(value) ? '' : String(value).replace('.', ',');
}
