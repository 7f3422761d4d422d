/** For `Meta`, beside what is planned or done: how much of it was missed. */
export function missedNote(amount: number | string) {
  if (!amount) return null;
  return <span className="text-scarlet font-medium">{amount} verpasst</span>;
}
