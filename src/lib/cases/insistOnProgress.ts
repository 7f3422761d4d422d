import { mayBeDone } from '@/lib/api/apiFailure';
import { showErrorToast } from '@/lib/errorHandling/toast';
import { holdUnsavedChangesGuard } from '@/lib/unsavedChanges';

const PATIENCE = 4; // failures, in a quarter of a minute

/**
 * For what leads on only when the new progress is stored. A short outage passes unnoticed; after a longer one people hear
 * why nothing moves.
 */
export const insistOnProgress = {
  retry: (failures: number, error: Error) => failures < PATIENCE && mayBeDone(error),
  onError: (error: Error) => tellOfFailure(error),
};

/**
 * For a checked game, whose button is gone: its result is sent until it arrives, however long the outage is. Only the page
 * knows of it until then, and so asks before it closes.
 */
export const sendUntilStored = {
  retry(failures: number, error: Error) {
    if (!mayBeDone(error)) return false;
    if (failures === PATIENCE)
      tellOfFailure(error, 'Sobald die Verbindung wieder steht, holen wir das nach.');
    return true;
  },
  retryDelay: (failures: number) => (failures < PATIENCE ? 1000 * 2 ** failures : 3000),
  onError: (error: Error) => tellOfFailure(error),
  onMutate: holdUnsavedChangesGuard,
  onSettled: (_done: unknown, _error: unknown, _input: unknown, release?: () => void) => release?.(),
};

function tellOfFailure(error: Error, text?: string) {
  showErrorToast(error, { fallbackTitle: 'Dein Fortschritt konnte nicht gespeichert werden', text });
}
