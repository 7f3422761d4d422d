/*
 * Offers the usual buffer lengths as segments, plus one that reveals a number field for any other.
 * The value belongs to the form outside; only whether the own value is being edited is kept here.
 * Presets travel as strings in the segments and as numbers to onChange.
 */
import { NumberInput } from '@veltrana/design-system/NumberInput';
import { Segmented } from '@veltrana/design-system/toggle-group';
import { type ComponentProps, useState } from 'react';

import { BREAKPOINTS, useIsMobile } from '@/hooks/use-mobile';
import { BUFFER_PRESETS, MAX_BUFFER_DAYS } from '@/lib/planner/lernzielForm';

const PRESETS = BUFFER_PRESETS.map((days) => ({
  label: days === 0 ? 'Kein Puffer' : `${days} Tage`,
  value: String(days),
}));
const CUSTOM = 'custom';
const OPTIONS = [...PRESETS, { label: 'Eigener Wert', value: CUSTOM }];

type BufferInputProps = Pick<
  ComponentProps<typeof NumberInput>,
  'aria-describedby' | 'aria-invalid' | 'id' | 'name' | 'onBlur' | 'onChange' | 'ref' | 'value'
>;

/** A buffer of a usual length, or of any other. */
export function BufferInput({ value, onChange, ...input }: BufferInputProps) {
  // Starts as custom when no preset equals the value. It is state of its own, so typing a number
  // that is also a preset doesn't make the field vanish.
  const [isCustom, setIsCustom] = useState(() => PRESETS.every((preset) => preset.value !== String(value)));

  const isPhone = useIsMobile(BREAKPOINTS.PHONE);

  function choose(option: string) {
    setIsCustom(option === CUSTOM);
    // Switching to the own value reports nothing, so the field starts with the length chosen
    // before.
    if (option !== CUSTOM) onChange(Number(option));
  }

  const { 'aria-describedby': describedBy, 'aria-invalid': isInvalid, id, ref } = input;
  // The form's id, ref and error attributes go to whichever control holds the value: to the
  // segments for a preset, otherwise to the number field. Having them on both would duplicate the
  // id.
  const preset = { 'aria-describedby': describedBy, 'aria-invalid': isInvalid, id, ref };
  return (
    <div className="flex flex-wrap items-center gap-3">
      <Segmented
        label="Puffer"
        variant={isPhone ? 'pill' : undefined} // which wraps
        value={isCustom ? CUSTOM : String(value)}
        options={OPTIONS}
        onChange={choose}
        {...(isCustom ? {} : preset)}
      />
      {isCustom && (
        <NumberInput
          {...input}
          aria-label="Puffer in Tagen"
          className="w-32"
          min={0}
          max={MAX_BUFFER_DAYS}
          suffix="Tage"
          value={value}
          onChange={onChange}
        />
      )}
    </div>
  );
}
