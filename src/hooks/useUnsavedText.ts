import { TRPCClientError } from '@trpc/client';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { unsavedTexts } from '@/lib/unsavedTexts';
import { isSameJson } from '@/utils/isSameJson';

import { useDataLossProtection } from './useDataLossProtection';

type Kept<Text> = { text: Text; startedFrom: Text };

/**
 * Typed text that is no form: an editor, a composer, a note. As `useForm` does for its entries, it keeps the text over
 * another page, a reload, a crash, a lost session and a failed save, until it is saved or dropped. Unless `isProtected`
 * is off, the browser asks before the page goes. While nothing was typed here, it shows what is saved, or what somebody writes there in another
 * window. The text may be any value that JSON knows.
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
export function useUnsavedText<Text>(place: string, saved: Text, { isProtected = true } = {}) {
  const begin = () => ({
    place,
    saved,
    /** What counts as saved here: the record that says so may arrive later. */
    base: saved,
    /** Undefined: nothing but that. */
    typed: unsavedTexts.read<Kept<Text>>(place),
    isTypedHere: false,
  });
  const [state, setState] = useState(begin);
  const [arrival, setArrival] = useState(0);
  const saves = useRef(0);
  const typedMeanwhile = useRef<Kept<Text>>(undefined);

  const { base, typed } = state;
  const text = typed ? typed.text : base;
  const isUnsaved = !isSameJson(text, base);
  const startedFrom = typed && isUnsaved ? typed.startedFrom : base;
  useDataLossProtection(isProtected && isUnsaved);

  if (state.place !== place) {
    setState(begin);
    setArrival(arrival + 1);
  } else if (!isSameJson(state.saved, saved)) {
    setState({ ...state, saved, base: saved, typed: isUnsaved ? typed : undefined });
    if (!isUnsaved && !isSameJson(text, saved)) setArrival(arrival + 1);
  }

  const isSettled = typed !== undefined && !isUnsaved;
  useEffect(() => {
    if (isSettled) unsavedTexts.drop(place);
  }, [isSettled, place]);

  const lookAround = useEffectEvent(() => {
    if (saves.current > 0 || (state.isTypedHere && isUnsaved)) return;
    const kept = unsavedTexts.read<Kept<Text>>(place);
    if (isSameJson(kept ? kept.text : base, text)) return;
    setState({ ...state, typed: kept, isTypedHere: false });
    setArrival(arrival + 1);
  });
  useEffect(() => unsavedTexts.follow(() => lookAround()), []);

  function write(next: Text) {
    const kept = { text: next, startedFrom };
    typedMeanwhile.current = kept;
    setState((last) => ({ ...last, typed: kept, isTypedHere: true }));
    unsavedTexts.keep(place, () => kept);
  }

  /** Answers whether it arrived: `send` rejects or answers false when it didn't. What was typed meanwhile stays. */
  async function save(send: (text: Text) => Promise<unknown>) {
    saves.current += 1;
    typedMeanwhile.current = undefined;
    try {
      if ((await unsavedTexts.send(place, () => send(text))) === false) return false;
      const rest = typedMeanwhile.current && { ...(typedMeanwhile.current as Kept<Text>), startedFrom: text };
      setState((last) => ({ ...last, base: text, typed: rest }));
      if (rest) unsavedTexts.keep(place, () => rest);
      return true;
    } catch (error) {
      // The mutation has told of its own failure.
      if (error instanceof TRPCClientError) return false;
      throw error;
    } finally {
      saves.current -= 1;
    }
  }

  /** Throws it away, and shows what is saved. */
  function drop() {
    unsavedTexts.drop(place);
    setState((last) => ({ ...last, base: last.saved, typed: undefined, isTypedHere: false }));
    setArrival((count) => count + 1);
  }

  return {
    text,
    isUnsaved,
    /** The saved text that somebody has gone on from. Another one by now was saved elsewhere: see `mayReplaceSaved`. */
    startedFrom,
    /** Counts the texts that came from elsewhere than this screen. */
    arrival,
    write,
    save,
    drop,
  };
}
