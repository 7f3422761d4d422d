/** A copy in random order, each order being as likely as any other. */
export function shuffle<Entry>(entries: readonly Entry[]): Entry[] {
  const shuffled = [...entries];
  for (let last = shuffled.length - 1; last > 0; last--) {
    const drawn = Math.floor(Math.random() * (last + 1));
    [shuffled[last], shuffled[drawn]] = [shuffled[drawn]!, shuffled[last]!];
  }
  return shuffled;
}
