import type { DefaultValues, FieldValues, UseFormReturn } from 'react-hook-form';

import { unsavedTexts } from '@/lib/unsavedTexts';
import { isSameJson } from '@/utils/isSameJson';

type Form<Input extends FieldValues, Output> = Pick<
  UseFormReturn<Input, unknown, Output>,
  'control' | 'getValues' | 'reset' | 'subscribe'
>;

/**
 * Keeps what somebody enters in a form, and shows from the start what was kept earlier. Only what differs from the saved
 * values counts: so it takes back nothing that was changed elsewhere meanwhile.
 */
export function keepEntries<Input extends FieldValues, Output>(
  place: string | null,
  { control, getValues, reset, subscribe }: Form<Input, Output>,
) {
  let changes = 0;
  let isShowing = false;
  let isSending = false;
  let savedMeanwhile: Input | undefined;
  let tellArrival = () => {};

  const readKept = () => (place === null ? undefined : unsavedTexts.read<Partial<Input>>(place));

  function readEntries() {
    const entries = Object.entries(getValues()).filter(
      ([name, value]) => !isSameJson(value, control._defaultValues[name]),
    );
    return entries.length > 0 ? (Object.fromEntries(entries) as Partial<Input>) : undefined;
  }

  /** Values that nobody types in this form. */
  function show(change: () => void) {
    isShowing = true;
    change();
    isShowing = false;
    tellArrival();
  }

  const showEntries = (entries: Partial<Input> | undefined) =>
    show(() => {
      const values = { ...control._defaultValues, ...entries } as DefaultValues<Input>;
      reset(values, { keepDefaultValues: true });
    });

  function showSaved(saved: Input) {
    if (isSending) savedMeanwhile = saved;
    if (isSending || isSameJson(saved, control._defaultValues)) return;
    const entries = readEntries();
    show(() => reset(saved, { keepErrors: true, keepTouched: true }));
    if (entries) showEntries(entries);
  }

  const discard = () => {
    if (place !== null) unsavedTexts.drop(place);
  };

  const begun = readKept();
  if (begun) showEntries(begun);

  return {
    discard,

    /** Leaves alone what somebody has entered. */
    showSaved,

    begin(change: () => void) {
      discard();
      show(change);
    },

    follow(onArrival: () => void) {
      tellArrival = onArrival;
      if (place === null) return undefined;
      const stopKeeping = subscribe({
        formState: { values: true },
        callback() {
          if (isShowing) return;
          changes += 1;
          unsavedTexts.keep(place, readEntries);
        },
      });
      const stopFollowing = unsavedTexts.follow(() => {
        if (isSending || changes > 0) return;
        const kept = readKept();
        if (!isSameJson(kept, readEntries())) showEntries(kept);
      });
      return () => {
        stopKeeping();
        stopFollowing();
      };
    },

    async send(send: () => Promise<unknown>) {
      const sentChanges = changes;
      isSending = true;
      try {
        await (place === null ? send() : unsavedTexts.send(place, send));
      } finally {
        isSending = false;
        if (savedMeanwhile) showSaved(savedMeanwhile);
        savedMeanwhile = undefined;
        // What was typed meanwhile differs from what is saved by now.
        if (place !== null && changes > sentChanges) unsavedTexts.keep(place, readEntries);
      }
    },
  };
}
