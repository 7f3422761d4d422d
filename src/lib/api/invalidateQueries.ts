import type { QueryKey } from '@tanstack/react-query';
import type { inferRouterInputs } from '@trpc/server';
import type { AppRouter } from '@veltrana/backend/router';
import { createContext, createElement, type ReactNode } from 'react';

import { procedureAt } from './procedureAt';
import { queryClient } from './queryClient';

/** Named invalidations, for changes that are no mutation of the screen that knows of them. */
export const invalidateQueries = {
  invalidateAllCaseSolutionLlmFeedbacks: callsOf('llmFeedback.getAllFeedbacks'),
  invalidateAllLearningPathsProgressForOverview: callsOf(
    'learningPath.getAllLearningPathsProgressForOverview',
  ),
  invalidateAmountOfUnreadNotifications: callsOf('notifications.getAmountOfUnreadNotifications'),
  invalidateArticleHasRead: callsOf('views.getArticleHasRead'),
  invalidateBadges: callsOf('badges.getBadges'),
  invalidateBookmarks: callsOf('bookmarks.getAllBookmarks'),
  invalidateCaseProgress: callsOf('casesProgress.getCaseProgress'),
  invalidateCasesProgress: callsOf('casesProgress.getCasesProgress'),
  invalidateContentAccess: async () => {
    const paths = ['lernplaner.getAll', 'systemMessages.getSystemMessages'];
    await Promise.all(paths.map((path) => invalidate(procedureAt(path).pathKey())));
  },
  invalidateContentItemsViewsCount: callsOf('views.getContentItemViewsCount'),
  invalidateEverything: () => queryClient.invalidateQueries(),
  invalidateFlashcardsSets: callsOf('flashcards.sets.getAll'),
  invalidateGamesProgress: callsOf('gamesProgress.getGamesProgress'),
  invalidateGetStreak: callsOf('streak.getWeeklyStreak'),
  invalidateGutachtenstilEvaluation: callsOf('gutachtenstil.getEvaluation'),
  invalidateIsOnboardingCompleted: callsOf('surveys.getIsOnboardingCompleted'),
  invalidateLastViewedContentItems: callsOf('views.getLastViewedContentItems'),
  invalidateLearningPathProgressDetailsById: callsOf('learningPath.getLearningPathProgressDetailsById'),
  invalidateNotification: callsOf('notifications.getNotificationById'),
  invalidateNotifications: callsOf('notifications.getNotifications'),
  invalidateReadArticles: callsOf('views.getReadArticles'),
  invalidateRecentRulingCaseProgress: callsOf('recentRulingCaseProgress.getProgress'),
  invalidateSearchResults: (kind?: string) => invalidate(kind ? ['searchResults', kind] : ['searchResults']),
  invalidateSeenArticles: callsOf('views.getSeenArticles'),
  invalidateSubmittedCaseSolutions: callsOf('casesProgress.getAllSubmittedSolutions'),
  invalidateUserDetails: callsOf('users.getUserDetails'),
  invalidateViewsHistory: callsOf('views.getViewsHistory'),
};
export type InvalidateQueries = typeof invalidateQueries;

export const InvalidateQueriesContext = createContext<InvalidateQueries | null>(null);

export function InvalidateQueriesProvider({ children }: { children: ReactNode }) {
  return createElement(InvalidateQueriesContext.Provider, { value: invalidateQueries }, children);
}

/** Refreshes the plain calls of a procedure: all of them, or those whose input holds the given values. */
function callsOf<Path extends string>(path: Path) {
  return (input?: InputAt<inferRouterInputs<AppRouter>, Path>) =>
    invalidate(procedureAt(path).queryKey(input));
}

/** A procedure's input; unchecked while the backend does not have the procedure. */
type InputAt<Inputs, Path extends string> = Path extends `${infer Router}.${infer Rest}`
  ? Router extends keyof Inputs
    ? InputAt<Inputs[Router], Rest>
    : unknown
  : Path extends keyof Inputs
    ? Partial<Inputs[Path]>
    : unknown;

function invalidate(queryKey: QueryKey) {
  return queryClient.invalidateQueries({ queryKey });
}
