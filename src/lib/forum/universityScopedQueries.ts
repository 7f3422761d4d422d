import { api, queryClient } from '@/lib/api';

/**
 * Forgets what only students of the old university see. To be called before the user's details are read again: they
 * still tell the old one. Without a university (null is one: none) the change was about something else.
 */
export async function resetUniversityScopedQueries(university: string | null | undefined) {
  if (university === undefined) return;
  const details = queryClient.getQueryData(api.users.getUserDetails.queryKey());
  if (details && (details.university || null) === university) return;

  await Promise.all([
    queryClient.invalidateQueries({ queryKey: api.forum.pathKey() }),
    queryClient.invalidateQueries({ queryKey: api.search.getTenantToken.queryKey() }),
  ]);
  queryClient.removeQueries({ queryKey: ['searchResults'] });
}
