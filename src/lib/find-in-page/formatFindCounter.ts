/** Where the reader is among the matches: "3 von 12", "1 von 1000+". */
export function formatFindCounter(activeIndex: number, isCapped: boolean, total: number) {
  if (total === 0) return 'Keine Treffer';
  const count = isCapped ? `${total}+` : total;
  return activeIndex < 0 ? `${count} Treffer` : `${activeIndex + 1} von ${count}`;
}
