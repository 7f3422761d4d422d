/**
 * Whether a press is the second half of a double click. Where the first half took a row away or opened something, it
 * would hit the row that has moved up, or undo what was wanted.
 */
export function isSecondPress({ detail }: Pick<UIEvent, 'detail'>): boolean {
  return detail === 2;
}
