import { createFileRoute, redirect } from '@tanstack/react-router';

import { logger } from '@/lib/logger';

export const Route = createFileRoute('/')({
  beforeLoad: ({ context, search }) => {
    const { isAuthenticated } = context.auth;
    logger.debug(
      { operation: 'route.index' },
      isAuthenticated
        ? 'Authenticated, redirecting to the dashboard'
        : 'Not authenticated, redirecting to login',
    );
    // The keys of a landing link have to reach the next page.
    throw redirect({ to: isAuthenticated ? '/dashboard' : '/login', search });
  },
});
