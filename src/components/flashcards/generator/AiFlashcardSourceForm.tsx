/*
 * Collects the source text and an optional upper limit of cards, and passes both on as one
 * generation input when the form is submitted. The schema judges the values while the user types,
 * and the submit button follows that verdict. A limit of null stands for a number left to the AI;
 * the checkbox switches between null and a number, and the number field is shown only for the
 * latter. Once a card of the list is saved, the text no longer has to be kept, though it stays in
 * the open form.
 */
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import { Checkbox } from '@veltrana/design-system/checkbox';
import { Field, FieldLabel } from '@veltrana/design-system/field';
import { NumberInput } from '@veltrana/design-system/NumberInput';
import { Textarea } from '@veltrana/design-system/textarea';
import {
  type AiFlashcardGenerationInput,
  aiFlashcardGenerationInputSchema,
} from '@veltrana/shared/flashcards/generated';
import { Lightbulb } from 'lucide-react';
import { useEffect, useId, useState } from 'react';

import { useForm } from '@/hooks/useForm';

import { ControlledFormField } from '../editor/ControlledFormField';

type AiFlashcardSourceFormProps = {
  handleSubmit: (input: AiFlashcardGenerationInput) => void;
  /** Then saving them is the next step. */
  hasCards: boolean;
  /** Then the text has led to what it was there for. */
  hasSavedCards: boolean;
  /**
   * Puts the submit button into its loading state; the text, the checkbox and the number stay
   * editable meanwhile.
   */
  isGenerating: boolean;
  /** Where the text waits until then. */
  sourcePlace: string;
};

/**
 * Starting value whenever the checkbox is cleared. An earlier number does not come back: with 4
 * entered, ticking and clearing the box gives 10 again.
 */
const FIRST_MAXIMUM = 10;

/** The text that the AI makes cards from. */
export function AiFlashcardSourceForm({
  handleSubmit,
  hasCards,
  hasSavedCards,
  isGenerating,
  sourcePlace,
}: AiFlashcardSourceFormProps) {
  const id = useId();
  // The place ties the values to their waiting text, so the form can start with something other
  // than these defaults.
  const { control, discard, formState, getValues, resetDefaultValues, setValue, ...form } = useForm({
    schema: aiFlashcardGenerationInputSchema,
    place: sourcePlace,
    defaultValues: { content: '', maximumAmountOfCards: null },
    isProtected: true,
    mode: 'all',
    delayError: 200,
  });
  // Read from the form instead of assumed, because a kept input may already carry a limit: with 5
  // the box starts cleared, with null it starts ticked. It needs its own state, since an emptied
  // number field is null as well and must not tick the box and vanish under the user's hands.
  const [isLeftToAi, setIsLeftToAi] = useState(() => getValues('maximumAmountOfCards') === null);

  // Runs when the first card of the list is saved. The present values become the new defaults, so
  // the form counts them as its starting point while a later opening begins empty.
  useEffect(() => {
    if (!hasSavedCards) return;
    discard();
    resetDefaultValues(getValues());
  }, [discard, getValues, hasSavedCards, resetDefaultValues]);

  // Changes the checkbox and the form value together, as neither follows the other. Validation is
  // asked for here because the change comes from code and not from a registered field.
  function leaveToAi(isLeft: boolean) {
    setIsLeftToAi(isLeft);
    setValue('maximumAmountOfCards', isLeft ? null : FIRST_MAXIMUM, { shouldValidate: true });
  }

  // The number field shows null as NaN and turns NaN back into null, so clearing it sends the same
  // input as leaving the number to the AI. An invalid form disables the button except while an
  // answer is awaited, when only the loading state shows.
  return (
    <form
      noValidate
      onSubmit={(event) => void form.handleSubmit(handleSubmit)(event)}
      className="flex flex-col gap-6"
    >
      <Alert>
        <Lightbulb aria-hidden />
        <AlertTitle>Tipps</AlertTitle>
        <AlertDescription>
          <ul className="flex list-disc flex-col gap-0.5 pl-4">
            <li>Füge einen aussagekräftigen Text mit wichtigen Fakten ein</li>
            <li>Je länger und detaillierter der Text, desto besser die Karteikarten</li>
            <li>Die KI passt die Anzahl der Karten automatisch an den Inhalt an</li>
          </ul>
        </AlertDescription>
      </Alert>
      <ControlledFormField
        control={control}
        name="content"
        label="Text für Karteikarten"
        mark="required"
        description="Die KI zieht die wichtigsten Fakten heraus und macht daraus Frage und Antwort."
      >
        {({ onChange, ...field }) => (
          <Textarea
            {...field}
            placeholder="Füge deinen Text ein, aus dem Karteikarten erstellt werden sollen..."
            className="h-56"
            onChange={(event) => onChange(event.target.value)}
          />
        )}
      </ControlledFormField>
      <Field orientation="horizontal">
        <Checkbox
          id={`${id}-ai`}
          checked={isLeftToAi}
          onCheckedChange={(checked) => leaveToAi(checked === true)}
        />
        <FieldLabel htmlFor={`${id}-ai`}>Die KI entscheidet über die Anzahl der Karten</FieldLabel>
      </Field>
      {!isLeftToAi && (
        <ControlledFormField
          control={control}
          name="maximumAmountOfCards"
          label="Maximale Anzahl an Karteikarten"
          description="Hilft vor allem, die Zahl der Karten zu senken. Die KI erstellt nur sinnvolle Karten, eine höhere Zahl führt also nicht immer zu mehr Karten."
        >
          {({ onChange, value, ...field }) => (
            <NumberInput
              {...field}
              min={1}
              className="max-w-32"
              value={value ?? NaN}
              onChange={(count) => onChange(Number.isNaN(count) ? null : count)}
            />
          )}
        </ControlledFormField>
      )}
      <Button
        type="submit"
        variant={hasCards ? 'secondary' : 'primary'}
        loading={isGenerating}
        disabled={!formState.isValid && !isGenerating}
        className="self-end max-md:self-stretch"
      >
        Karteikarten generieren
      </Button>
    </form>
  );
}
