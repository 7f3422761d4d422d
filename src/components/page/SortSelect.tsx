import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@veltrana/design-system/select';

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
  return (
    <Select value={value} onValueChange={(chosen) => onChange(chosen as Sort)}>
      <SelectTrigger variant={variant} aria-label={label} className={isInline ? '-mr-3' : undefined}>
        {isInline && <span className="text-muted-foreground font-normal">Sortieren:</span>}
        <SelectValue />
      </SelectTrigger>
      <SelectContent align="end">
        {options.map((option) => (
          <SelectItem key={option.value} value={option.value}>
            {option.label}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  );
}
