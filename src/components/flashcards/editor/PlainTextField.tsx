import { Textarea } from '@veltrana/design-system/textarea';

import { ControlledFormField, type FlashcardFormControl } from './ControlledFormField';

type PlainTextFieldProps = {
  control: FlashcardFormControl;
  name: 'content.problem' | 'content.title' | `content.opinions.${number}.title`;
  label: string;
  placeholder: string;
  autoFocus?: boolean;
};

/** For titles, which know no formats. */
export function PlainTextField({ autoFocus, placeholder, ...props }: PlainTextFieldProps) {
  return (
    <ControlledFormField {...props}>
      {({ value, onChange, ...field }) => (
        <Textarea
          {...field}
          rows={1}
          autoFocus={autoFocus}
          placeholder={placeholder}
          className="field-sizing-content min-h-10"
          value={value}
          onChange={(event) => onChange(event.target.value)}
        />
      )}
    </ControlledFormField>
  );
}
