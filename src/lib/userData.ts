import type { QueryClient } from '@tanstack/react-query';

import { webStorageAccessor } from './webStorage';

/** Everything that the page keeps in the browser about one person. Signing out removes it, whichever storage it is in. */
export const USER_STORAGE_KEYS = {
  appTour: 'veltrana:app-tour',
  caseDemo: 'veltrana:case-demo',
  dismissedBadges: 'dismissedBadges',
  firstStepsHint: 'veltrana:first-steps-hint',
  flashcardSchemaHints: 'useSchemaInstructionsStore',
  libraryFilters: 'library-table-filters',
  libraryFiltersOfOldTable: 'library-filters',
  materials: 'useMaterialsStore',
  personalSpaceSorting: 'personal-space-items-sorting-store',
  planner: 'lernplaner-ui',
  schaubildReview: 'schaubild-review',
  search: 'useSearchPageStore',
  solutionDrafts: 'veltrana:solution-drafts',
  walkthroughVideo: 'isWalkthroughVideoPostponed',
} as const;

export type UserStorageKey = (typeof USER_STORAGE_KEYS)[keyof typeof USER_STORAGE_KEYS];

const resets = new Set<() => void>();

/**
 * Registers how a module forgets what it holds in memory about a person. It does so where that memory is made, so that
 * the sign-in page loads no area. Stores of `createUserStore` are registered already.
 */
export function onClearUserData(reset: () => void) {
  resets.add(reset);
  return () => void resets.delete(reset);
}

/** Whoever signs in next must not meet the last one's filters, searches, drafts and answers. */
export function clearUserData(queryClient: QueryClient) {
  resets.forEach((reset) => reset());
  for (const storage of [webStorageAccessor(() => localStorage), webStorageAccessor(() => sessionStorage)]) {
    Object.values(USER_STORAGE_KEYS).forEach(storage.removeItem);
  }
  queryClient.clear();
}
