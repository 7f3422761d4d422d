import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import type { ComponentProps } from 'react';

type SegmentedProps<Value extends string> = {
  /** What is chosen here, for screen readers. */
  label: string;
  value: Value;
  options: readonly { label: string; value: Value }[];
  onChange: (value: Value) => void;
  variant?: 'pill';
} & Pick<ComponentProps<'div'>, 'aria-describedby' | 'aria-invalid' | 'id' | 'ref'>;

/** Switches between a few ways to see one thing. */
export function Segmented<Value extends string>({
  label,
  value,
  options,
  onChange,
  ...props
}: SegmentedProps<Value>) {
  function choose(chosen: string) {
    const option = options.find((candidate) => candidate.value === chosen);
    if (option) onChange(option.value);
  }
  return (
    <ToggleGroup type="single" aria-label={label} value={value} onValueChange={choose} {...props}>
      {options.map((option) => (
        <ToggleGroupItem key={option.value} value={option.value}>
          {option.label}
        </ToggleGroupItem>
      ))}
    </ToggleGroup>
  );
}
