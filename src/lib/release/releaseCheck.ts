import type { ReloadResult } from './staleBuildReloader';

type Dependencies = {
  currentRelease: string;
  fetchRelease: () => Promise<string | undefined>;
  hasUnsavedChanges: () => boolean;
  markStale: (time: number) => void;
  now: () => number;
  reloadNow: () => ReloadResult;
  showMaintenance: () => void;
};

type CheckResult = 'maintenance' | 'notice' | 'reloaded' | 'kept';

const CHECK_PAUSE_MS = 30_000;

/** Decides what a refusal of the backend means for this page: a newer build, or maintenance. */
export function createReleaseCheck(dependencies: Dependencies) {
  const { currentRelease, fetchRelease, hasUnsavedChanges, markStale, now, reloadNow, showMaintenance } =
    dependencies;
  let running: Promise<CheckResult> | undefined;
  let startedAt: number | undefined;
  let isMaintenance = false;

  function enterMaintenance() {
    isMaintenance = true;
    showMaintenance();
    return 'maintenance' as const;
  }

  async function check(): Promise<CheckResult> {
    const release = await fetchRelease();
    const isOutdated = release !== undefined && release !== currentRelease;
    if (isOutdated) markStale(now());
    if (hasUnsavedChanges()) return isOutdated ? 'notice' : 'kept';
    return isOutdated && reloadNow() === 'reloaded' ? 'reloaded' : enterMaintenance();
  }

  return {
    blocked(): Promise<CheckResult | undefined> {
      if (running) return running;
      if (isMaintenance) return Promise.resolve(enterMaintenance());
      if (startedAt !== undefined && now() - startedAt < CHECK_PAUSE_MS) return Promise.resolve(undefined);
      startedAt = now();
      running = check().finally(() => (running = undefined));
      return running;
    },
  };
}
