import { lazily } from '@veltrana/utils/lazily';

import { CHANGES_ELSEWHERE, queryClient } from './queryClient';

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
    void queryClient.invalidateQueries(
      {
        queryKey: [[area]],
        predicate: ({ options }) => changesElsewhere(options as { staleTime?: unknown }),
        refetchType: document.visibilityState === 'visible' ? 'active' : 'none',
      },
      { cancelRefetch: false }, // however much is written meanwhile, what is on its way is read just once more
    );
  writes()?.addEventListener('message', follow);
  return () => writes()?.removeEventListener('message', follow);
}

/** A review stays as it is, and so does the address of a file, which would open anew while somebody reads it. */
const changesElsewhere = ({ staleTime }: { staleTime?: unknown }) =>
  Number(staleTime) <= CHANGES_ELSEWHERE.staleTime;
