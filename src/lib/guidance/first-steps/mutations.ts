import type { FirstStepsUpdate } from '@veltrana/shared/guidance/firstStepsState';

import { api, apiClient, queryClient } from '@/lib/api';
import { webAuthClient } from '@/lib/auth/webAuthClient';
import { showErrorToast } from '@/lib/errorHandling/toast';

import { createFirstStepsOptimisticUpdates } from './optimisticUpdates';
import { firstStepsQueries } from './queries';

/** Shows what the user decided at once and sends it in its turn. A failure takes it back and says so. */
export function sendFirstStepsUpdate(decided: FirstStepsUpdate, onFailure?: () => void) {
  queryClient
    .getMutationCache()
    .build(queryClient, {
      mutationKey: api.users.updateFirstStepsState.mutationKey(),
      networkMode: 'always',
      mutationFn: async (update: FirstStepsUpdate) => {
        updates.assertSendable(update);
        return apiClient.users.updateFirstStepsState.mutate(update);
      },
      ...updates.options,
    })
    .execute({ ...decided })
    .catch(() => onFailure?.()); // the user has been told
}

const updates = createFirstStepsOptimisticUpdates(
  readUserId,
  (error, { type }) => {
    if (type === 'markPanelAutoOpened') return; // nobody has decided anything
    showErrorToast(error, { fallbackTitle: 'Erste Schritte konnten nicht gespeichert werden' });
  },
  queryClient,
  firstStepsQueries.state().queryKey,
);

type SessionAtom = { get: () => { data?: { user?: { id?: string } } | null } };

function readUserId() {
  const { session } = webAuthClient.$store.atoms as { session?: SessionAtom };
  return session?.get().data?.user?.id;
}
