import { logger } from '@/lib/logger';
import { waitAtMost } from '@/utils/waitAtMost';

const MATCH_KEY_REFRESH_CAP_MS = 1500;

/**
 * Gives the attribution of this visit a moment to be brought up to date before the browser hands over to the app.
 * It never fails, and goes on in the background when the moment is over.
 */
export async function refreshMatchKeysCapped(
  refresh: () => Promise<unknown>,
  capMs = MATCH_KEY_REFRESH_CAP_MS,
) {
  const isDone = Promise.resolve()
    .then(refresh)
    .catch(() => {
      logger.warn({ operation: 'desktop.refreshMatchKeys' }, 'Match-key refresh before the hand-off failed');
    });
  await waitAtMost(capMs, isDone);
}
