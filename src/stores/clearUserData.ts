import type { QueryClient } from '@tanstack/react-query';

/** What stores of the page keep in the browser about a user's work. */
const STORED_USER_DATA = [
  'library-table-filters',
  'lernplaner-ui',
  'personal-space-items-sorting-store',
  'useMaterialsStore',
  'useSearchPageStore',
  'veltrana:app-tour',
];
const STORED_SESSION_DATA = ['veltrana:first-steps-hint'];

/** Whoever signs in next must not meet the last user's filters, searches and answers. */
export function clearUserData(queryClient: QueryClient) {
  try {
    for (const key of STORED_USER_DATA) localStorage.removeItem(key);
    for (const key of STORED_SESSION_DATA) sessionStorage.removeItem(key);
  } catch {
    // Blocked storage holds nothing.
  }
  queryClient.clear();
}
