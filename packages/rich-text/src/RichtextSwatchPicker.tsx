import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { DropletOff } from 'lucide-react';
import { useId } from 'react';

import { normalizeCssColor } from './css-color.utils';
import type { RichtextSwatch } from './richtext-tools';

type RichtextSwatchPickerProps = {
  className?: string;
  /** Names the first entry, which takes the colour away. */
  clearLabel: string;
  disabled?: boolean;
  label: string;
  /** Gets "" for no colour, also when the chosen entry is pressed again. */
  onValueChange: (value: string) => void;
  shape?: 'dot' | 'bar';
  swatches: readonly RichtextSwatch[];
  value: string;
};

const CLEAR = 'none';

export function RichtextSwatchPicker({
  className,
  clearLabel,
  disabled,
  label,
  onValueChange,
  shape = 'dot',
  swatches,
  value,
}: RichtextSwatchPickerProps) {
  const captionId = useId();
  const color = normalizeCssColor(value);
  const chosen = swatches.find((swatch) => normalizeCssColor(swatch.value) === color)?.value ?? '';

  return (
    <div className={mergeClassNames('grid gap-1.5', className)}>
      <span id={captionId} className="type-meta font-medium">
        {label}
      </span>
      <ToggleGroup
        type="single"
        variant="ghost"
        aria-labelledby={captionId}
        disabled={disabled}
        value={value === '' ? CLEAR : chosen}
      >
        {[{ label: clearLabel, value: CLEAR }, ...swatches].map((swatch) => (
          <Tooltip key={swatch.value}>
            <TooltipTrigger asChild>
              <span className="inline-flex">
                <ToggleGroupItem
                  value={swatch.value}
                  aria-label={swatch.label}
                  className="data-[state=on]:inset-ring-foreground p-1 data-[state=on]:inset-ring-2"
                  onClick={() => onValueChange(swatch.value === CLEAR ? '' : swatch.value)}
                >
                  {swatch.value === CLEAR ? (
                    <DropletOff className="text-muted-foreground" />
                  ) : (
                    <span
                      className={mergeClassNames(
                        'h-5 rounded-full border forced-color-adjust-none',
                        shape === 'dot' ? 'w-5' : 'w-8 rounded-sm',
                      )}
                      style={{ backgroundColor: swatch.value }}
                    />
                  )}
                </ToggleGroupItem>
              </span>
            </TooltipTrigger>
            <TooltipContent>{swatch.label}</TooltipContent>
          </Tooltip>
        ))}
      </ToggleGroup>
    </div>
  );
}
