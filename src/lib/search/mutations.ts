import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

/** Tells the platform what people look for, and whether they find it. */
export const useLogSearchQuery = createMutation(api.search.logSearchQuery, {
  toast: { mode: 'silent' },
  invalidateQueries: [],
});
