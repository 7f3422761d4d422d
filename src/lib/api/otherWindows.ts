import { lazily } from '@veltrana/utils/lazily';

import { queryClient } from './queryClient';

/** Carries the area of each write to the other windows of this browser. */
const writes = lazily(() => {
  try {
    return new BroadcastChannel('veltrana-writes');
  } catch {
    return null; // the browser keeps nothing for this page, and no write fails for that
  }
});

export const tellOtherWindows = (area: string) => writes()?.postMessage(area);

/**
 * What was done in one window shows in those beside it at once, and in hidden ones when somebody comes back to them.
 * Answers how to stop.
 */
export function followOtherWindows() {
  const follow = ({ data: area }: MessageEvent<string>) =>
    void queryClient.invalidateQueries({
      queryKey: [[area]],
      predicate: ({ options }) => changesElsewhere(options as { staleTime?: unknown }),
      refetchType: document.visibilityState === 'visible' ? 'active' : 'none',
    });
  writes()?.addEventListener('message', follow);
  return () => writes()?.removeEventListener('message', follow);
}

/** A review or a figure that reads itself again from time to time stays as it is. */
const changesElsewhere = ({ staleTime = Infinity }: { staleTime?: unknown }) => staleTime !== Infinity;
