import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

/** Before the first question people read what to expect of the answers. */
export const useMarkContentChatNoticeAsAccepted = createMutation(api.users.markContentChatNoticeAsAccepted, {
  toast: { mode: 'error-only', errorTitle: 'Der Hinweis konnte nicht gespeichert werden' },
  invalidateQueries: [api.users.getUserDetails.queryKey()],
});
