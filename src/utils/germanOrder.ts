/** The order in which German names are looked for: "Ä" stands with "A". */
export const compareGerman = new Intl.Collator('de').compare;

export function byTitle(a: { title: string }, b: { title: string }) {
  return compareGerman(a.title, b.title);
}
