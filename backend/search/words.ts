/** A word or number; a statute's number brings its sign along. */
const WORD = /(?:(?:§|Art\.?)\s*(?=\d))?([\p{L}\p{M}\p{N}]+)/giu;

/** The words of a text as the index keeps them. "§ 14" is there twice, so that it can rank before "14 Tage". */
export function wordsOf(text: string) {
  return Array.from(text.matchAll(WORD)).flatMap(([found, word = '']) =>
    found === word ? [fold(word)] : [fold(word), statute(word)],
  );
}

export function typedWords(query: string) {
  return Array.from(query.matchAll(WORD), ([, word = '']) => fold(word));
}

export function statute(number: string) {
  return `§${fold(number)}`;
}

/** Encloses the words that are among those found. */
export function highlight(text: string, found: ReadonlySet<string>, before: string, after: string) {
  return text.replaceAll(/[\p{L}\p{M}\p{N}]+/gu, (word) =>
    found.has(fold(word)) ? before + word + after : word,
  );
}

/** "Prüfung", "Pruefung" and "Prufung" are one word, from its first letters on. */
function fold(word: string) {
  const letters = word.toLowerCase();
  // eslint-disable-next-line no-control-regex
  const plain = /^[\x00-\x7f]*$/.test(letters)
    ? letters
    : letters.replaceAll('ß', 'ss').normalize('NFD').replaceAll(/\p{M}/gu, '');
  return plain.replaceAll(/([aou])e/g, '$1');
}
