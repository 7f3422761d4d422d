import { createFileRoute } from '@tanstack/react-router';

import { LoginPage } from '@/components/account/LoginPage';
import { loginSearchSchema } from '@/lib/auth/searchSchemas';
import { logger } from '@/lib/logger';
import { clearUserData } from '@/lib/userData';

export const Route = createFileRoute('/_not-authed/login')({
  validateSearch: loginSearchSchema,
  beforeLoad: ({ context, search }) => {
    if (!search.clearUserData) return;
    logger.info({ operation: 'route.login' }, 'Clearing user data');
    // Whoever signed out by choice has left none; a session that ended by itself must not take an hour of work along.
    clearUserData(context.queryClient, { keepsUnsavedText: true });
  },
  component: LoginPage,
});
