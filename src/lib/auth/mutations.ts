import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

export const useRegisterMutation = createMutation(api.authentication.register, {
  toast: { mode: 'error-only' },
});
