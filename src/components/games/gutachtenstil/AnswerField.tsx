/*
 * A labelled text area for the answer, with a count of characters while somebody is writing. The
 * text belongs to the caller: it comes in as a prop, and each change goes back through onChange.
 */
import { Field, FieldDescription, FieldLabel } from '@veltrana/design-system/field';
import { Textarea } from '@veltrana/design-system/textarea';
import { GUTACHTENSTIL_ANSWER_MAX_LENGTH } from '@veltrana/shared/cases/gutachtenstil';
import { type Ref, useId } from 'react';

type AnswerFieldProps = {
  ref?: Ref<HTMLTextAreaElement>;
  answer: string;
  /** Only then its length matters. */
  isWriting: boolean;
  isDisabled: boolean;
  onChange: (answer: string) => void;
};

export function AnswerField({ ref, answer, isWriting, isDisabled, onChange }: AnswerFieldProps) {
  // Ties label, text area and count together, and stays unique if several fields are on one page.
  const id = useId();
  // An answer of exactly the maximum length is still fine. Typing isn't cut off at the limit; the
  // excess is just marked, so a long pasted text stays whole and can be shortened.
  const isTooLong = isWriting && answer.length > GUTACHTENSTIL_ANSWER_MAX_LENGTH;

  return (
    <Field data-disabled={isDisabled}>
      <FieldLabel htmlFor={id}>Deine Antwort</FieldLabel>
      <Textarea
        ref={ref}
        id={id}
        rows={10}
        placeholder="Schreibe deine Lösung im Gutachtenstil."
        value={answer}
        disabled={isDisabled}
        aria-invalid={isTooLong || undefined}
        aria-describedby={`${id}-length`}
        onChange={({ target }) => onChange(target.value)}
      />
      {isWriting && (
        <FieldDescription id={`${id}-length`} className={isTooLong ? 'text-destructive' : 'tabular-nums'}>
          {germanNumber.format(answer.length)} von {germanNumber.format(GUTACHTENSTIL_ANSWER_MAX_LENGTH)}{' '}
          Zeichen
          {isTooLong && ' – kürze deine Antwort.'}
        </FieldDescription>
      )}
    </Field>
  );
}

/**
 * Built once for the module, as creating a formatter costs more than using it. It groups digits
 * the German way: 1234 becomes 1.234.
 */
const germanNumber = new Intl.NumberFormat('de-DE');
