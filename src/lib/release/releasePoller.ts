type Dependencies = {
  currentRelease: string;
  fetchRelease: () => Promise<string | undefined>;
  hasUnsavedChanges: () => boolean;
  isVisible: () => boolean;
  now: () => number;
  onStale: (time: number) => void;
  /** Answers whether the page really reloads. */
  reload: () => boolean;
};

const LONG_ABSENCE_MS = 7_200_000;

/** Notices that a newer build was deployed, and reloads a page that comes back after a long absence. */
export function createReleasePoller(dependencies: Dependencies) {
  const { currentRelease, fetchRelease, hasUnsavedChanges, isVisible, now, onStale, reload } = dependencies;
  let isStale = false;
  let hiddenSince = isVisible() ? undefined : now();
  let running: Promise<void> | undefined;

  async function compare() {
    const release = await fetchRelease().catch(() => undefined);
    if (!release || release === currentRelease) return;
    isStale = true;
    onStale(now());
  }

  async function check() {
    if (isStale) return;
    running ??= compare().finally(() => (running = undefined));
    await running;
  }

  return {
    async tick() {
      if (isVisible()) await check();
    },
    async visibilityChanged() {
      if (!isVisible()) {
        hiddenSince ??= now();
        return false;
      }
      const absence = hiddenSince === undefined ? 0 : now() - hiddenSince;
      hiddenSince = undefined;
      await check();
      return isStale && absence >= LONG_ABSENCE_MS && isVisible() && !hasUnsavedChanges() && reload();
    },
  };
}
