import { Textarea } from '@veltrana/design-system/textarea';

import {
  ControlledFormField,
  type FlashcardFormControl,
  type FlashcardTextName,
} from './ControlledFormField';

type PlainTextFieldProps = {
  control: FlashcardFormControl;
  name: FlashcardTextName;
  label: string;
  placeholder: string;
};

/** For titles, which know no formats. */
export function PlainTextField({ placeholder, ...props }: PlainTextFieldProps) {
  return (
    <ControlledFormField mark="required" {...props}>
      {({ value, onChange, ...field }) => (
        <Textarea
          {...field}
          rows={1}
          placeholder={placeholder}
          className="field-sizing-content min-h-10 scroll-my-2"
          value={value}
          onChange={(event) => onChange(event.target.value)}
        />
      )}
    </ControlledFormField>
  );
}
