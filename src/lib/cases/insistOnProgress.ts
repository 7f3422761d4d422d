import { mayBeDone } from '@/lib/api/apiFailure';
import { showErrorToast } from '@/lib/errorHandling/toast';

/**
 * For what leads on only when the new progress is stored. A short outage passes unnoticed; after a longer one people hear
 * why nothing moves.
 */
export const insistOnProgress = {
  retry: (failures: number, error: Error) => failures < 4 && mayBeDone(error), // for a quarter of a minute
  onError: (error: Error) =>
    void showErrorToast(error, { fallbackTitle: 'Dein Fortschritt konnte nicht gespeichert werden' }),
};
