import { Input } from '@veltrana/design-system/input';
import { InputGroup, InputGroupAddon, InputGroupInput } from '@veltrana/design-system/input-group';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

type NumberInputProps = Omit<ComponentProps<'input'>, 'onChange' | 'type' | 'value'> & {
  /** NaN while nothing, or no number, is entered. */
  value: number;
  onChange: (value: number) => void;
  /** What is counted: "min". */
  suffix?: string;
};

/** Tells numbers as they are typed; whoever asks for them checks their range. */
export function NumberInput({ value, onChange, suffix, className, ...props }: NumberInputProps) {
  const input: ComponentProps<'input'> = {
    type: 'number',
    inputMode: 'numeric',
    ...props,
    value: Number.isNaN(value) ? '' : value,
    onChange: (event) => onChange(event.target.valueAsNumber),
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
