import { createFileRoute, redirect } from '@tanstack/react-router';

import { isDesktopClient, notAuthedSearchSchema } from '@/lib/auth/searchSchemas';

export const Route = createFileRoute('/_not-authed')({
  validateSearch: notAuthedSearchSchema,
  beforeLoad: ({ context, search }) => {
    // The desktop app sent the browser here for the session, whoever is signed in.
    if (!context.auth.isAuthenticated || isDesktopClient(search)) return;
    const target = search['redirected-from'];
    throw target ? redirect({ href: target }) : redirect({ to: '/dashboard' });
  },
});
