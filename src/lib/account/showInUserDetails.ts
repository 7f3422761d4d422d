import { queryClient } from '@/lib/api';

import { accountQueries, type UserDetails } from './queries';

/** What a write has changed of the signed-in user, until that is read again. */
export function showInUserDetails(change: (details: UserDetails) => Partial<UserDetails>) {
  queryClient.setQueryData(
    accountQueries.userDetails().queryKey,
    (details) => details && { ...details, ...change(details) },
  );
}
