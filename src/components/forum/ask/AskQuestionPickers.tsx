/*
 * Two comboboxes whose value the form owns: one picks a single subfield, the other several topics.
 * Both keep `options`, `value` and `onChange` for the combobox and spread the remaining props,
 * such as the id and the ARIA attributes, on its trigger.
 */
import { Combobox, type ComboboxOption, ComboboxTrigger } from '@veltrana/design-system/combobox';
import { MAX_TOPICS } from '@veltrana/shared/forum/askQuestion';
import type { ComponentProps } from 'react';

type PickerProps = Omit<ComponentProps<typeof ComboboxTrigger>, 'onChange' | 'value'> & {
  options: readonly ComboboxOption[];
};

/**
 * An option needs a string value, so this one stands for "no subfield". `onValueChange` turns it
 * back into null, and the form never holds it.
 */
const NO_SUBFIELD_VALUE = '__none';

type AskQuestionSubfieldPickerProps = PickerProps & {
  value: string | null;
  onChange: (subfieldId: string | null) => void;
};

export function AskQuestionSubfieldPicker({
  options,
  value,
  onChange,
  ...trigger
}: AskQuestionSubfieldPickerProps) {
  return (
    <Combobox
      label="Teilgebiete"
      searchPlaceholder="Teilgebiet suchen"
      emptyText="Kein Teilgebiet gefunden"
      options={[{ value: NO_SUBFIELD_VALUE, label: 'Kein Teilgebiet' }, ...options]}
      value={value ?? ''}
      onValueChange={(chosen) => onChange(chosen === NO_SUBFIELD_VALUE ? null : chosen)}
    >
      <ComboboxTrigger placeholder="Ein Teilgebiet wählen" {...trigger} />
    </Combobox>
  );
}

type AskQuestionTopicsPickerProps = PickerProps & {
  value: readonly string[];
  onChange: (topicsIds: string[]) => void;
};

export function AskQuestionTopicsPicker({
  options,
  value,
  onChange,
  ...trigger
}: AskQuestionTopicsPickerProps) {
  // At the limit only chosen topics stay enabled, so that one can still be taken out. `>=` also
  // covers questions that already hold more than the limit.
  const isFull = value.length >= MAX_TOPICS;
  return (
    <Combobox
      multiple
      label="Themen"
      searchPlaceholder="Thema suchen"
      emptyText="Kein Thema gefunden"
      options={
        isFull ? options.map((option) => ({ ...option, disabled: !value.includes(option.value) })) : options
      }
      value={value}
      onValueChange={onChange}
    >
      <ComboboxTrigger placeholder={`Bis zu ${MAX_TOPICS} Themen`} {...trigger} />
    </Combobox>
  );
}
