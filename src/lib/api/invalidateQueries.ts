/*
 * Offers invalidations by name on the one shared query client, as a plain object and through a
 * React context. Nearly all of them come down to a key prefix that `invalidate` passes on, and
 * they differ in how wide that prefix is. Queries on screen are fetched again, and the others are
 * only marked until they are next used.
 */
import type { QueryKey } from '@tanstack/react-query';
import { createContext, createElement, type ReactNode } from 'react';

import { api, queryClient } from '.';

/** Named invalidations, for changes that are no mutation of the screen that knows of them. */
export const invalidateQueries = {
  invalidateAllCaseSolutionLlmFeedbacks: callsOf(api.llmFeedback.getAllFeedbacks),
  invalidateAllLearningPathsProgressForOverview: callsOf(
    api.learningPath.getAllLearningPathsProgressForOverview,
  ),
  invalidateAmountOfUnreadNotifications: callsOf(api.notifications.getAmountOfUnreadNotifications),
  invalidateArticleHasRead: callsOf(api.views.getArticleHasRead),
  invalidateBadges: callsOf(api.badges.getBadges),
  invalidateBookmarks: callsOf(api.bookmarks.getAllBookmarks),
  invalidateCaseProgress: callsOf(api.casesProgress.getCaseProgress),
  invalidateCasesProgress: callsOf(api.casesProgress.getCasesProgress),
  // Uses the bare path because the system messages are read page by page. Keys from `callsOf`
  // carry the type of a plain query and would miss such infinite queries.
  invalidateContentAccess: async () => {
    const outdated = [api.lernplaner.getAll, api.systemMessages.getSystemMessages];
    await Promise.all(outdated.map((procedure) => invalidate(procedure.pathKey())));
  },
  invalidateContentItemsViewsCount: callsOf(api.views.getContentItemViewsCount),
  // Without a filter every cached query matches, searches included.
  invalidateEverything: () => queryClient.invalidateQueries(),
  invalidateFlashcardsSets: callsOf(api.flashcards.sets.getAll),
  invalidateGamesProgress: callsOf(api.gamesProgress.getGamesProgress),
  invalidateGetStreak: callsOf(api.streak.getWeeklyStreak),
  invalidateGutachtenstilEvaluation: callsOf(api.gutachtenstil.getEvaluation),
  invalidateIsOnboardingCompleted: callsOf(api.surveys.getIsOnboardingCompleted),
  invalidateLastViewedContentItems: callsOf(api.views.getLastViewedContentItems),
  // The path is an array inside the key, as in the keys of tRPC. With nothing after it, it matches
  // every input and type of query.
  invalidateLearningPathProgressDetailsById: () =>
    invalidate([['learningPath', 'getLearningPathProgressDetailsById']]),
  invalidateNotification: () => invalidate([['notifications', 'getNotificationById']]),
  invalidateNotifications: callsOf(api.notifications.getNotifications),
  invalidateReadArticles: callsOf(api.views.getReadArticles),
  invalidateRecentRulingCaseProgress: callsOf(api.recentRulingCaseProgress.getProgress),
  // `['searchResults', 'case']` matches `['searchResults', 'case', 'Anspruch']` but no article
  // search. An empty kind counts as none and matches all searches.
  invalidateSearchResults: (kind?: string) => invalidate(kind ? ['searchResults', kind] : ['searchResults']),
  invalidateSeenArticles: callsOf(api.views.getSeenArticles),
  invalidateSubmittedCaseSolutions: callsOf(api.casesProgress.getAllSubmittedSolutions),
  invalidateUserDetails: callsOf(api.users.getUserDetails),
  invalidateViewsHistory: callsOf(api.views.getViewsHistory),
};
export type InvalidateQueries = typeof invalidateQueries;

/**
 * Null is what a component outside the provider receives, so readers have to handle it.
 */
export const InvalidateQueriesContext = createContext<InvalidateQueries | null>(null);

export function InvalidateQueriesProvider({ children }: { children: ReactNode }) {
  // The value is one module constant, so rendering the provider again does not by itself update
  // its consumers.
  return createElement(InvalidateQueriesContext.Provider, { value: invalidateQueries }, children);
}

/** Refreshes the plain calls of a procedure: all of them, or those whose input holds the given values. */
function callsOf<Input>(procedure: { queryKey: (input?: Input) => QueryKey }) {
  // Input is compared in part: `{ caseId: 'a' }` also matches a call that had further fields
  // beside that id.
  return (input?: Input) => invalidate(procedure.queryKey(input));
}

function invalidate(queryKey: QueryKey) {
  // The promise settles once the active queries have been fetched again, so awaiting it waits for
  // the network.
  return queryClient.invalidateQueries({ queryKey });
}
