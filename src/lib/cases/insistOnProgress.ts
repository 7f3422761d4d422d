import { mayBeDone } from '@/lib/api/apiFailure';
import { showErrorToast } from '@/lib/errorHandling/toast';

const PATIENCE = 4; // failures, in a quarter of a minute

/**
 * For what leads on only when the new progress is stored. A short outage passes unnoticed; after a longer one people hear
 * why nothing moves.
 */
export const insistOnProgress = {
  retry: (failures: number, error: Error) => failures < PATIENCE && mayBeDone(error),
  onError: (error: Error) => tellOfFailure(error),
};

/** For a checked game, whose button is gone: its result is sent until it arrives, however long the outage is. */
export const sendUntilStored = {
  retry(failures: number, error: Error) {
    if (!mayBeDone(error)) return false;
    if (failures === PATIENCE)
      tellOfFailure(error, 'Sobald die Verbindung wieder steht, holen wir das nach.');
    return true;
  },
  // Whoever reads on a train waits for the next part of the text by then.
  retryDelay: (failures: number) => (failures < PATIENCE ? 1000 * 2 ** failures : 3000),
  onError: (error: Error) => tellOfFailure(error),
};

function tellOfFailure(error: Error, text?: string) {
  showErrorToast(error, { fallbackTitle: 'Dein Fortschritt konnte nicht gespeichert werden', text });
}
