import { FieldDescription } from '@veltrana/design-system/field';
import type { FlashcardType } from '@veltrana/shared/flashcards/content';
import type { ReactNode } from 'react';

import {
  ControlledFormField,
  type FlashcardFormControl,
  type FlashcardTextName,
} from './ControlledFormField';
import { CardTextEditor } from './text/CardTextEditor';

type CardTextFieldProps = {
  control: FlashcardFormControl;
  name: FlashcardTextName;
  /** Of the card. */
  type: FlashcardType;
  fieldName?: 'clozeDeletion' | 'opinionContent';
  /** Above the field, unless a heading already says it. */
  label?: string;
  /** Where screen readers need more than the label, or there is none. */
  ariaLabel?: string;
  placeholder: string;
  /** How the field is used. It stays while something is wrong with the text. */
  instruction?: ReactNode;
  /** Emptied, it is absent. */
  isOptional?: boolean;
  autofocus?: boolean;
};

export function CardTextField({
  control,
  name,
  label,
  ariaLabel = label,
  instruction,
  isOptional = false,
  ...props
}: CardTextFieldProps) {
  return (
    <ControlledFormField
      control={control}
      name={name}
      label={label}
      mark={label && !isOptional ? 'required' : undefined}
    >
      {({ value = '', onChange, name: _name, ...field }) => (
        <>
          {instruction && <FieldDescription id={`${field.id}-instruction`}>{instruction}</FieldDescription>}
          <CardTextEditor
            ariaLabel={ariaLabel}
            {...props}
            {...field}
            aria-describedby={
              instruction
                ? `${field.id}-instruction ${field['aria-describedby'] ?? ''}`.trim()
                : field['aria-describedby']
            }
            value={value}
            onChange={(html) => onChange(isOptional && html === '' ? undefined : html)}
          />
        </>
      )}
    </ControlledFormField>
  );
}
