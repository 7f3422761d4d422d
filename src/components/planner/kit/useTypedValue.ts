import { useState } from 'react';

/**
 * A stored value while somebody types another one. What is stored meanwhile, by another window or by an earlier save,
 * shows only as long as nothing else was typed.
 *
 * @example
 * const { typed, setTyped, save } = useTypedValue(task.minutes);
 * <NumberInput value={typed} onChange={setTyped} onBlur={() => save((minutes) => setTaskMinutes(task.id, minutes))} />
 */
export function useTypedValue<Value>(stored: Value, isSame: (a: Value, b: Value) => boolean = Object.is) {
  const [typed, setTyped] = useState(stored);
  const [saves, setSaves] = useState(0);
  const [lastStored, setLastStored] = useState(stored);
  const [untouched, setUntouched] = useState(stored); // typed still says this: nobody has changed it since

  if (saves === 0 && !isSame(stored, lastStored)) {
    setLastStored(stored);
    setUntouched(stored);
    if (isSame(typed, untouched) && !isSame(typed, stored)) setTyped(stored);
  }

  /** Answers whether it worked; otherwise what was typed stays. */
  async function save(write: (value: Value) => Promise<boolean>) {
    setSaves((count) => count + 1);
    const isSaved = await write(typed);
    if (isSaved) setUntouched(typed);
    setSaves((count) => count - 1);
    return isSaved;
  }

  return { typed, setTyped, save };
}
