/** Keeps the newest thing that waits for the page, until the page takes it or its time has run out. */
export function createPendingSlot<Item>(lifetimeMs: number) {
  let pending: { item: Item; since: number } | null = null;

  return {
    park(item: Item, now = Date.now()) {
      pending = { item, since: now };
    },
    take(now = Date.now()): Item | null {
      const taken = pending;
      pending = null;
      return taken && now - taken.since < lifetimeMs ? taken.item : null;
    },
    clear() {
      pending = null;
    },
  };
}
