import type { FlashcardType } from '@veltrana/shared/flashcards/content';

import { ControlledFormField, type FlashcardFormControl } from './ControlledFormField';
import { CardTextEditor } from './text/CardTextEditor';

/** Every text with formats of its own; those of steps have slimmer fields. */
type CardTextName =
  | 'content.question'
  | 'content.answer'
  | 'content.clozeDeletion'
  | 'content.additionalInfo'
  | 'content.case.case'
  | 'content.case.solution'
  | 'content.legalConsequence'
  | 'content.sourceNotes'
  | `content.opinions.${number}.${'content' | 'proArguments' | 'conArguments'}`;

type CardTextFieldProps = {
  control: FlashcardFormControl;
  name: CardTextName;
  /** Of the card. */
  type: FlashcardType;
  fieldName?: 'clozeDeletion' | 'opinionContent' | 'additionalInfo';
  /** For screen readers; and above the field, unless a heading already says it. */
  ariaLabel: string;
  label?: string;
  placeholder: string;
  /** Emptied, it is absent. */
  isOptional?: boolean;
  autofocus?: boolean;
};

export function CardTextField({ control, name, label, isOptional = false, ...props }: CardTextFieldProps) {
  return (
    <ControlledFormField
      control={control}
      name={name}
      label={label}
      mark={label && !isOptional ? 'required' : undefined}
    >
      {({ value = '', onChange, name: _name, ...field }) => (
        <CardTextEditor
          {...props}
          {...field}
          value={value}
          onChange={(html) => onChange(isOptional && html === '' ? undefined : html)}
        />
      )}
    </ControlledFormField>
  );
}
