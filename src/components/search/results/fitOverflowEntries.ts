export type OverflowWidths = {
  /** Of the entries, in their order. */
  entries: readonly number[];
  line: number;
  separator: number;
  blank: number;
  /** Of the button that stands for the hidden ones. */
  more: number;
};

/** How many entries find room on the lines, beside the button for the rest if there is one. */
export function fitOverflowEntries(widths: OverflowWidths, maxLines: number) {
  const { blank, entries, line, more, separator } = widths;
  const withSeparators = (shown: readonly number[]) =>
    shown.map((width, index) => (index < shown.length - 1 ? width + separator : width));
  const fits = (sequence: readonly number[]) => {
    let [lines, used] = [1, 0];
    for (const width of sequence) {
      if (width > line) return false;
      if (used > 0 && used + width > line) {
        lines += 1;
        used = 0;
      }
      if (lines > maxLines) return false;
      used += width + blank;
    }
    return true;
  };

  if (line <= 0 || fits(withSeparators(entries))) return entries.length;
  for (let count = entries.length - 1; count > 0; count--) {
    if (fits([...withSeparators(entries.slice(0, count)), more])) return count;
  }
  return 0;
}
