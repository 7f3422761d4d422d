import { api } from '@/lib/api';

export const authQueries = {
  referrer: (code: string) => api.referral.getReffererByCode.queryOptions({ code }),
};
