import { TRPCClientError } from '@trpc/client';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { unsavedTexts } from '@/lib/unsavedTexts';
import { isSameJson } from '@/utils/isSameJson';

import { useDataLossProtection } from './useDataLossProtection';
import { withSent } from './withSent';

type Kept<Text> = {
  text: Text;
  /** The saved text that somebody has gone on from, and what was sent since: see `withSent`. */
  known: readonly Text[];
};

type UnsavedTextOptions<Text> = {
  isProtected?: boolean;
  /** Off while somebody reads what was sent, or goes on from just that: then no text of another window comes in. */
  isFollowing?: boolean;
  /** Where texts may differ in what doesn't count. */
  isSame?: (a: Text, b: Text) => boolean;
  /** Where an emptied field can't be saved: then it must not hide the saved text from the next visit. */
  isNothing?: (text: Text) => boolean;
};

/**
 * Typed text that is no form: an editor, a composer, a note. As `useForm` does for its entries, it keeps the text over
 * another page, a reload, a crash, a lost session and a failed save, until it is saved or dropped. Unless `isProtected`
 * is off, the browser asks before the page goes. Until something is typed here, it shows what is saved, or what somebody
 * writes there in another window. The text may be any value that JSON knows.
 *
 * @example
 * const note = useUnsavedText(`task-note:${task.id}`, task.note);
 *
 * <Textarea
 *   value={note.text}
 *   onChange={({ target }) => note.write(target.value)}
 *   onBlur={() => void note.save((text) => setTaskNote(task.id, text))}
 * />
 *
 * // An editor that reads its text once takes a `key`, as another text may arrive.
 * const answer = useUnsavedText(`answer:${questionId}`, '');
 * <RichtextEditor key={answer.arrival} content={answer.text} onUpdate={answer.write} />
 * <Button onClick={answer.drop}>Abbrechen</Button>
 * <Button onClick={async () => (await answer.save(post)) && answer.drop()}>Antwort posten</Button>
 */
export function useUnsavedText<Text>(
  place: string,
  saved: Text,
  {
    isProtected = true,
    isFollowing = true,
    isSame = isSameJson,
    isNothing = () => false,
  }: UnsavedTextOptions<Text> = {},
) {
  const begin = (arrival: number) => ({
    place,
    saved,
    /** What counts as saved here: the record that says so may arrive later. */
    base: saved,
    /** Undefined: nothing but that. */
    typed: unsavedTexts.read<Kept<Text>>(place),
    isWrittenElsewhere: unsavedTexts.isWrittenElsewhere(place),
    isTypedHere: false,
    arrival,
  });
  const [state, setState] = useState(() => begin(0));
  const saves = useRef(0);
  const [isSaving, setIsSaving] = useState(false);
  const lastTyped = useRef<{ place: string; text: Text }>(undefined);

  const { arrival, base } = state;
  const typed = isFollowing || !state.isWrittenElsewhere ? state.typed : undefined;
  const text = typed ? typed.text : base;
  const isUnsaved = !isSame(text, base);
  const known = typed && isUnsaved ? typed.known : [base];
  useDataLossProtection(isProtected && isUnsaved && !isNothing(text));

  if (state.place !== place) {
    setState(begin(arrival + 1));
  } else if (!isSame(state.saved, saved)) {
    setState({
      ...state,
      saved,
      base: isSame(text, saved) ? text : saved,
      typed: isUnsaved ? typed : undefined,
      arrival: isUnsaved || isSame(text, saved) ? arrival : arrival + 1,
    });
  }

  const isSettled = typed !== undefined && !isUnsaved;
  useEffect(() => {
    if (isSettled) unsavedTexts.settle(place);
  }, [isSettled, place]);

  // Only what shows here may count as taken from another window: sending it settles it there.
  const isLeftAlone = !isFollowing && state.isWrittenElsewhere;
  useEffect(() => {
    if (isLeftAlone) unsavedTexts.leave(place);
  }, [isLeftAlone, place]);
  const lookAround = useEffectEvent(() => {
    if (saves.current > 0 || !isFollowing || state.isTypedHere) return;
    const kept = unsavedTexts.read<Kept<Text>>(place);
    const isWrittenElsewhere = unsavedTexts.isWrittenElsewhere(place);
    setState((last) => {
      const isShown = isSame(kept ? kept.text : last.base, last.typed ? last.typed.text : last.base);
      if (last.isTypedHere || isShown) return last;
      return { ...last, typed: kept, isWrittenElsewhere, arrival: last.arrival + 1 };
    });
  });
  useEffect(() => unsavedTexts.follow(() => lookAround()), []);

  function keep(kept: Kept<Text>) {
    setState((last) => ({ ...last, typed: kept, isWrittenElsewhere: false }));
    if (saves.current === 0 || !isNothing(kept.text)) store(kept); // what is being saved may still fail
  }

  function store(kept: Kept<Text>) {
    unsavedTexts.keep(place, () => (isNothing(kept.text) ? undefined : kept));
  }

  function write(next: Text) {
    lastTyped.current = { place, text: next };
    keep({ text: next, known });
    setState((last) => ({ ...last, isTypedHere: true }));
  }

  /** Answers whether it arrived: `send` rejects or answers false when it didn't. What was typed meanwhile stays. */
  async function save(send: (text: Text) => Promise<unknown>) {
    saves.current += 1;
    setIsSaving(true);
    if (isUnsaved) keep({ text, known: withSent(known, text, isSame) });
    try {
      if ((await unsavedTexts.send(place, () => send(text))) === false) return false;
      const next = lastTyped.current;
      const isWrittenOn = next?.place === place && !isSame(next.text, text);
      const rest = isWrittenOn ? { text: next.text, known: [text] } : undefined;
      if (!isWrittenOn && saves.current === 1) lastTyped.current = undefined;
      setState((last) => (last.place === place ? { ...last, base: text, typed: rest } : last));
      if (rest && saves.current === 1) store(rest); // else it is on its way already
      return true;
    } catch (error) {
      // The mutation has told of its own failure.
      if (error instanceof TRPCClientError) return false;
      throw error;
    } finally {
      saves.current -= 1;
      setIsSaving(saves.current > 0);
    }
  }

  /** Throws it away, and shows what is saved. */
  function drop() {
    lastTyped.current = undefined;
    unsavedTexts.drop(place);
    setState((last) => ({
      ...last,
      base: last.saved,
      typed: undefined,
      isTypedHere: false,
      arrival: last.arrival + 1,
    }));
  }

  return {
    text,
    isUnsaved,
    isSaving,
    /** For `mayReplaceSaved`: whether somebody has gone on from this saved text, or sent it from here. */
    isKnown: (present: Text) => known.some((text) => isSame(text, present)),
    /** Counts the texts that came from elsewhere than this screen. */
    arrival,
    write,
    save,
    drop,
  };
}
