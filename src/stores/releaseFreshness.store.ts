import { create } from 'zustand';

/** Whether the banner of a newer build shows, and whether it can still be sent away. */
export type ReleaseFreshnessStatus = 'hidden' | 'dismissible' | 'persistent';

type ReleaseFreshness = {
  /** The last time that the store was told. */
  clock: number;
  dismissedUntil: number;
  staleSince: number | null;
  dismiss: (now: number) => void;
  markStale: (now: number) => void;
  tick: (now: number) => void;
};

const DISMISSAL_MS = 3_600_000;
const PERSISTENT_AFTER_MS = 86_400_000;

export const useReleaseFreshnessStore = create<ReleaseFreshness>((set) => ({
  clock: 0,
  dismissedUntil: 0,
  staleSince: null,
  dismiss: (now) => set({ clock: now, dismissedUntil: now + DISMISSAL_MS }),
  markStale: (now) => set(({ staleSince }) => ({ clock: now, staleSince: staleSince ?? now })),
  tick: (now) => set({ clock: now }),
}));

export function releaseFreshnessStatus({
  clock,
  dismissedUntil,
  staleSince,
}: Pick<ReleaseFreshness, 'clock' | 'dismissedUntil' | 'staleSince'>): ReleaseFreshnessStatus {
  if (staleSince === null) return 'hidden';
  if (clock - staleSince >= PERSISTENT_AFTER_MS) return 'persistent';
  return clock < dismissedUntil ? 'hidden' : 'dismissible';
}

export const useReleaseFreshnessStatus = () => useReleaseFreshnessStore(releaseFreshnessStatus);

/** The actions never change, so reading them re-renders nothing. */
export function useReleaseFreshnessActions() {
  const { dismiss, markStale, tick } = useReleaseFreshnessStore.getState();
  return { dismiss, markStale, tick };
}
