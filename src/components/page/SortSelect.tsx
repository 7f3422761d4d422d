import { Select, SelectOptions, SelectTrigger, SelectValue } from '@veltrana/design-system/select';
import { useState } from 'react';

type SortSelectProps<Sort extends string> = {
  value: Sort;
  onChange: (value: Sort) => void;
  options: readonly { value: Sort; label: string }[];
  /** Accessible name. */
  label?: string;
  /** `field`: in a sheet, under a heading of its own. */
  variant?: 'field' | 'inline';
};

/** The order of a list, at the end of the line above it. */
export function SortSelect<Sort extends string>({
  value,
  onChange,
  options,
  label = 'Sortieren',
  variant = 'inline',
}: SortSelectProps<Sort>) {
  const isInline = variant === 'inline';
  // Even a closed list of choices costs a page time to show, so it waits until somebody comes for it.
  const [isWanted, setIsWanted] = useState(false);
  const want = () => setIsWanted(true);

  return (
    <Select value={value} onValueChange={(chosen) => onChange(chosen as Sort)}>
      <SelectTrigger
        variant={variant}
        aria-label={label}
        className={isInline ? '-mr-3 -ml-2' : undefined}
        onPointerEnter={want}
        onFocus={want}
      >
        {isInline && <span className="text-muted-foreground font-normal">Sortieren:</span>}
        <SelectValue>{options.find((option) => option.value === value)?.label}</SelectValue>
      </SelectTrigger>
      {isWanted && <SelectOptions align="end" options={options} />}
    </Select>
  );
}
