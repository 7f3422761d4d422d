import { lazily } from '@veltrana/utils/lazily';

/** The order in which German names are looked for: "Ä" stands with "A". */
export function compareGerman(a: string, b: string) {
  return germanCollation().compare(a, b);
}

const germanCollation = lazily(() => new Intl.Collator('de'));

export function byTitle(a: { title: string }, b: { title: string }) {
  return compareGerman(a.title, b.title);
}
