import type { DefaultValues, FieldValues, UseFormReturn } from 'react-hook-form';

import { unsavedTexts } from '@/lib/unsavedTexts';
import { isSameJson } from '@/utils/isSameJson';

import { withSent } from './withSent';

type Form<Input extends FieldValues, Output> = Pick<
  UseFormReturn<Input, unknown, Output>,
  'control' | 'getValues' | 'reset' | 'subscribe'
>;

/** Looks at the record that the form changes, and asks before a newer value is lost: see `mayReplaceRecord`. */
export type MayReplace<Input> = (isKnown: (saved: Input) => boolean) => Promise<boolean>;

/** By field: the saved value that somebody has gone on from, and what was sent since: see `withSent`. */
type Known = Record<string, readonly unknown[]>;

/** Lies among the entries. Those of earlier versions come without it. */
const KNOWN = '#known';

/** Spaces around a text are lost when it is saved. */
const isSameValue = (a: unknown, b: unknown) =>
  typeof a === 'string' && typeof b === 'string' ? a.trim() === b.trim() : isSameJson(a, b);

/**
 * Keeps what somebody enters in a form, and shows from the start what was kept earlier. Only what differs from the saved
 * values counts: so it takes back nothing that was changed elsewhere meanwhile.
 */
export function keepEntries<Input extends FieldValues, Output>(
  place: string | null,
  { control, getValues, reset, subscribe }: Form<Input, Output>,
  presets: readonly (keyof Input)[] = [],
) {
  let changes = 0;
  let discards = 0;
  let isShowing = false;
  let isSending = false;
  let savedMeanwhile: Input | undefined;
  let known: Known = {};
  let tellArrival = () => {};

  function takeKept() {
    const kept = place === null ? undefined : unsavedTexts.read<Partial<Input>>(place);
    if (!kept) return undefined;
    const { [KNOWN]: keptKnown, ...entries } = kept;
    known = (keptKnown as Known | undefined) ?? {};
    return entries as Partial<Input>;
  }

  function readEntries() {
    const { _defaultValues: saved } = control;
    const isEntered = ([name, value]: [string, unknown]) => !isSameJson(value, saved[name]);
    const values = Object.entries(getValues());
    const entries = values.some(isEntered)
      ? values.filter((entry) => isEntered(entry) || presets.includes(entry[0]))
      : [];
    known = Object.fromEntries(entries.map(([name]) => [name, known[name] ?? [saved[name]]]));
    return entries.length > 0 ? (Object.fromEntries(entries) as Partial<Input>) : undefined;
  }

  function keep() {
    if (place === null) return;
    unsavedTexts.keep(place, () => {
      const entries = readEntries();
      return entries && { ...entries, [KNOWN]: known };
    });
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

  /** Shows what is saved by now. False: of a field that somebody has changed here, it has a newer value. */
  function isKnown(saved: Input) {
    showSaved(saved);
    readEntries();
    const isAllKnown = Object.entries(known).every(([name, values]) =>
      values.some((value) => isSameValue(value, saved[name])),
    );
    if (isAllKnown) known = {}; // from here on, it is this one that they go on from
    return isAllKnown;
  }

  function discard() {
    discards += 1;
    if (place !== null) unsavedTexts.drop(place);
  }

  const begun = takeKept();
  if (begun) showEntries(begun);

  return {
    discard,

    /** Leaves alone what somebody has entered. */
    showSaved,

    /** False also for those who have thrown the entries away before it was known. */
    async mayReplace(look: MayReplace<Input>) {
      const discardsBefore = discards;
      return (await look(isKnown)) && discards === discardsBefore;
    },

    begin(change: () => void) {
      discard();
      known = {};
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
          keep();
        },
      });
      const stopFollowing = unsavedTexts.follow(() => {
        if (isSending || changes > 0) return;
        const shown = readEntries();
        const kept = takeKept();
        if (!isSameJson(kept, shown)) showEntries(kept);
      });
      return () => {
        stopKeeping();
        stopFollowing();
      };
    },

    async send(send: () => Promise<unknown>) {
      const sentChanges = changes;
      const sent = Object.entries(readEntries() ?? {});
      for (const [name, value] of sent) known[name] = withSent(known[name]!, value, isSameValue);
      if (sent.length > 0) keep();
      isSending = true;
      try {
        const answer = await (place === null ? send() : unsavedTexts.send(place, send));
        if (answer !== false) known = {};
      } finally {
        isSending = false;
        if (savedMeanwhile) showSaved(savedMeanwhile);
        savedMeanwhile = undefined;
        // What was typed meanwhile differs from what is saved by now.
        if (changes > sentChanges) keep();
      }
    },
  };
}
