import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

export const useCreateReferralCode = createMutation(api.referral.createReferralCode, {
  toast: { mode: 'error-only', errorTitle: 'Fehler beim Erstellen des Einladungslinks' },
  invalidateQueries: [api.referral.getOwnReferralCode.queryKey()],
});
