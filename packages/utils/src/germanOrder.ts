import { lazily } from './lazily';

/** The order in which German names are looked for: "Ä" stands with "A". */
export function compareGerman(a: string, b: string) {
  return germanCollation().compare(a, b);
}

const germanCollation = lazily(() => new Intl.Collator('de'));

/** For names with numbers: "Lektion 10" comes after "Lektion 2". */
export function compareNumbered(a: string, b: string) {
  return numberedCollation().compare(a, b);
}

const numberedCollation = lazily(() => new Intl.Collator('de', { numeric: true }));

export function byTitle(a: { title: string }, b: { title: string }) {
  return compareGerman(a.title, b.title);
}
