const KEPT_ATTEMPTS = 5; // a long document is kept with each of them

/**
 * Adds a text that is being sent to the saved one that somebody started from. Over a bad line any of the last attempts
 * may have arrived, whatever was heard of it.
 */
export function withSent<Text>(
  [start, ...sent]: readonly Text[],
  text: Text,
  isSame: (a: Text, b: Text) => boolean,
): Text[] {
  const others = sent.filter((earlier) => !isSame(earlier, text));
  return [start as Text, ...others.slice(1 - KEPT_ATTEMPTS), text];
}
