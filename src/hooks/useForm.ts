import { zodResolver } from '@hookform/resolvers/zod';
import { TRPCClientError } from '@trpc/client';
import { type SyntheticEvent, useCallback, useEffect, useId, useRef, useState } from 'react';
import {
  type DefaultValues,
  type FieldPath,
  type FieldValues,
  type RegisterOptions,
  useForm as useLibraryForm,
  type UseFormProps,
} from 'react-hook-form';
import type { z } from 'zod';

import { pressEnd } from '@/utils/pressEnd';

import { keepEntries, type MayReplace } from './keepEntries';
import { useDataLossProtection } from './useDataLossProtection';

type FormOptions<Input extends FieldValues, Output> = Omit<
  UseFormProps<Input, unknown, Output>,
  'resetOptions' | 'resolver' | 'values'
> & {
  schema: z.ZodType<Output, Input>;
  /**
   * Where the entries belong, as 'question' or `question:${id}`, or 'goal/package' for a part of a goal. There they
   * outlive another page, a reload, a crash, a lost session and a failed save, until they are sent or thrown away. Null
   * for what must never be kept: passwords, codes, filters. Another place takes another `key`.
   */
  place: string | null;
  /** What is saved, where that arrives late or may change meanwhile. It shows in the fields that nobody has changed. */
  saved?: Input;
  /** Fields of a new thing that begin with what is known where it is opened. They are kept along with the first entry. */
  presets?: readonly (keyof Input)[];
  /** For what other devices may change too, by `mayReplaceRecord`: people are asked before a newer value is lost. */
  mayReplace?: MayReplace<Input>;
  /** Closing or reloading the page asks first while something is unsaved. */
  isProtected?: boolean;
};

/**
 * A form behind the sign-in: `react-hook-form`, checked by a schema. A field is checked once it was left, and all are
 * when the form is sent. What was sent counts as saved; what was typed meanwhile doesn't, nor what is there again from
 * an earlier visit. Typed text without a form takes `useUnsavedText`.
 *
 * @example
 * const form = useForm({
 *   schema: questionSchema,
 *   place: 'question',
 *   defaultValues: { title: '', topicIds: [] },
 *   isProtected: true,
 * });
 * const ask = useAskQuestion({
 *   onError: (error) => hasClientErrorIdentifier(error, 'not-found') && form.refuse('topicIds', 'Das Thema gibt es nicht mehr.'),
 * });
 *
 * <form noValidate onSubmit={form.submit((question) => ask.mutateAsync(question))}>
 *   <TextField label="Titel" {...form.field('title')} />
 *   <Controller
 *     name="topicIds"
 *     control={form.control}
 *     render={({ field, fieldState }) => (
 *       <Field data-invalid={fieldState.invalid}>
 *         <FieldLabel htmlFor="topics">Themen</FieldLabel>
 *         <TopicPicker id="topics" {...field} />
 *         <FieldError errors={[fieldState.error]} />
 *       </Field>
 *     )}
 *   />
 *   <Button onClick={() => { form.discard(); onClose(); }}>Abbrechen</Button>
 *   <Button type="submit" loading={form.formState.isSubmitting}>Frage stellen</Button>
 * </form>
 *
 * Good to know:
 * - Whoever leaves a form finds the entries again. `discard` and `reset` throw them away.
 * - A part that reads its value once, as `RichtextEditor`, takes `key={form.arrival}`.
 * - `field('minutes', { valueAsNumber: true })` gives NaN while it is empty: `z.number({ error: 'Gib eine Zahl ein.' })`.
 * - A field that fails its type, also `.int()`, keeps the rules between fields from running. For whole numbers that
 *   such rules need, take `.refine(Number.isInteger, …)`.
 * - `useFieldArray` takes lists of records. A list of texts would fall apart into letters: wrap each as `{ text }`.
 * - `delayError: 200` spares people messages while they type; `isValid` answers at once all the same.
 */
export function useForm<Input extends FieldValues, Output>({
  schema,
  place,
  saved,
  presets,
  mayReplace,
  isProtected = false,
  ...options
}: FormOptions<Input, Output>) {
  const check = zodResolver(schema);
  const form = useLibraryForm<Input, unknown, Output>({
    mode: 'onTouched',
    defaultValues: saved as DefaultValues<Input> | undefined,
    ...options,
    resolver: async (...entries) => {
      await pressEnd();
      return check(...entries);
    },
  });
  const { isDirty: isUnsaved } = form.formState; // read in any case: without a reader, it isn't kept up to date
  const [isDiscarded, setIsDiscarded] = useState(false);
  if (isDiscarded && !isUnsaved) setIsDiscarded(false); // somebody may go on from here
  useDataLossProtection(isProtected && isUnsaved && !isDiscarded);

  const id = useId();
  const isSending = useRef(false);
  const [arrival, setArrival] = useState(0);
  const [entries] = useState(() => keepEntries(place, form, presets));
  useEffect(() => entries.follow(() => setArrival((count) => count + 1)), [entries]);
  const savedJson = JSON.stringify(saved);
  useEffect(() => {
    if (savedJson) entries.showSaved(JSON.parse(savedJson) as Input);
  }, [entries, savedJson]);

  // A record of its own each time: by it a running `submit` sees that the form began anew.
  const { control, reset: resetTo } = form;
  const reset = useCallback<typeof resetTo>(
    (values, options) => {
      entries.begin(() =>
        resetTo(values ?? ({ ...control._defaultValues } as DefaultValues<Input>), options),
      );
    },
    [control, entries, resetTo],
  );
  const discard = useCallback(() => {
    entries.discard();
    setIsDiscarded(true);
  }, [entries]);

  return {
    ...form,
    formState: form.formState as Omit<typeof form.formState, 'isDirty'>, // `isUnsaved` tells
    reset,

    /** Whether somebody has entered here what isn't saved. */
    isUnsaved,

    /** For "Abbrechen" and "Verwerfen": what was entered goes with the form, which may still fade or stay out of sight. */
    discard,

    /** Counts the values that came from elsewhere than this form's fields. */
    arrival,

    /** For a `TextField`, or any input with a label of its own. */
    field: (name: FieldPath<Input>, options?: RegisterOptions<Input, typeof name>) => ({
      ...form.register(name, options),
      id: `${id}${name}`,
      error: form.getFieldState(name, form.formState).error?.message,
    }),

    /** Shows what the backend had to say about a value, until it changes. */
    refuse: (name: FieldPath<Input>, message: string) =>
      form.setError(name, { message, type: 'refused' }, { shouldFocus: true }),

    /**
     * Sends what is valid, one at a time; `send` rejects or answers false when it wasn't saved. Otherwise the first
     * field in need of a change gets the focus.
     */
    submit: (send: (values: Output) => Promise<unknown>) => async (event?: SyntheticEvent) => {
      event?.preventDefault();
      event?.stopPropagation(); // a form in a dialog would also send the one that opened it
      if (isSending.current) return;
      isSending.current = true;
      try {
        const sendValid = form.handleSubmit(async (values) => {
          const entered = structuredClone(form.getValues());
          const { _defaultValues: before } = control;
          await entries.send(async () => {
            const answer = await send(values);
            // It may be there for the next entry already, or show what the backend made of this one.
            const isSaved = answer !== false && control._defaultValues === before;
            if (isSaved) form.resetDefaultValues(entered);
            return answer;
          });
        }, refuseHiddenErrors);
        if (!mayReplace) return await sendValid();
        // What was saved elsewhere goes into the other fields first, and is checked with them.
        await form.handleSubmit(async () => {
          if (await entries.mayReplace(mayReplace)) await sendValid();
        }, refuseHiddenErrors)();
      } catch (error) {
        // The mutation has told of its own failure, and the entries are still there.
        if (!(error instanceof TRPCClientError)) throw error;
      } finally {
        isSending.current = false;
      }
    },
  };
}

/** Nobody can correct a value that has no field: without an error the button would just do nothing. */
function refuseHiddenErrors(errors: object) {
  if (!hasField(errors)) throw new Error(`The form has no field for ${Object.keys(errors).join(', ')}`);
}

/** Each error knows its field; those of lists and records lie deeper. */
const hasField = (errors: object): boolean =>
  Object.values(errors).some((error?: object) => error && ('ref' in error ? error.ref : hasField(error)));
