export type ReloadResult = 'reloaded' | 'gave-up';

type Dependencies = {
  isNavigating: () => boolean;
  now: () => number;
  /** False when it had to leave the page as it is. */
  reload: () => Promise<boolean>;
  report: (error: unknown) => void;
  /** Missing where the browser blocks it: the page then never reloads by itself. */
  storage: Storage | undefined;
};

const RELOAD_KEY = 'veltrana:stale-chunk-reload-at';
const RELOAD_PAUSE_MS = 60_000;

/** Moves a page of an old build onto the new one, at a navigation and at most once a minute. */
export function createStaleBuildReloader({ isNavigating, now, reload, report, storage }: Dependencies) {
  let isPending = false;

  function reloadNow(): ReloadResult {
    isPending = false;
    try {
      if (!storage || now() - Number(storage.getItem(RELOAD_KEY)) < RELOAD_PAUSE_MS) return 'gave-up';
      storage.setItem(RELOAD_KEY, String(now()));
    } catch {
      return 'gave-up'; // without the guard a broken deployment would reload for ever
    }
    // Without a connection nothing came of it; some browsers load a missing part only on a page that started anew.
    void reload().then((isReloading) => isReloading || storage.removeItem(RELOAD_KEY));
    return 'reloaded';
  }

  return {
    reloadNow,
    markStale() {
      isPending = true;
    },
    navigationStarted() {
      return isPending ? reloadNow() : undefined;
    },
    /** A part of the page could not be loaded: most often the server no longer has this build's files. */
    preloadFailed(error: unknown): ReloadResult | 'pending' {
      report(error);
      if (isNavigating()) return reloadNow();
      isPending = true;
      return 'pending';
    },
  };
}

export type StaleBuildReloader = ReturnType<typeof createStaleBuildReloader>;
