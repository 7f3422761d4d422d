import { createFileRoute } from '@tanstack/react-router';

import { SessionPending } from '@/components/review/SessionPending';
import { SpacedRepetitionReviewPage } from '@/components/review/SpacedRepetitionReviewPage';
import { apiClient } from '@/lib/api';
import { logger } from '@/lib/logger';
import { reviewScopeSchema } from '@/lib/review/reviewScope';
import { onEachLeave } from '@/utils/onEachLeave';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/review/spaced-repetition')({
  validateSearch: reviewScopeSchema,
  loaderDeps: ({ search }) => search,
  codeSplitGroupings: [['component'], ['pendingComponent']], // a loader with settings has to fetch its work itself
  loader: {
    handler: async ({ context, deps, preload }) => {
      const { spacedRepetitionLoader } = await import('@/lib/review/spacedRepetitionLoader');
      return spacedRepetitionLoader(context.queryClient, deps, preload);
    },
    // What a resting pointer has loaded is no session yet: the page waits for its own.
    staleReloadMode: 'blocking',
  },
  // A visit is a session: nothing loads it again while it lasts, and nothing of it is left for the next one.
  staleTime: Infinity,
  gcTime: 0,
  preloadStaleTime: 0,
  ...onEachLeave(endSession, sessionIdOf),
  component: SpacedRepetitionReviewPage,
  pendingComponent: SessionPending,
  pendingMs: 0,
  pendingMinMs: 0,
});

type Visit = { id: string; loaderData?: { sessionId: string | null } };

function sessionIdOf({ loaderData }: Visit) {
  return loaderData?.sessionId;
}

async function endSession(visit: Visit) {
  const sessionId = sessionIdOf(visit);
  if (!sessionId) return;
  await apiClient.flashcards.session.endSession.mutate({ sessionId });
  logger.debug({ operation: 'flashcards.reviewSession' }, 'Review session ended');
}
