/*
 * Shows the page for resetting the password. Its search can carry a token, an error and an address
 * to go to, which has to pass isSafeRelativeRedirect.
 */
import { createFileRoute } from '@tanstack/react-router';
import { z } from 'zod';

import { ResetPasswordPage } from '@/components/account/ResetPasswordPage';
import { QUERY_PARAMS } from '@/lib/appPaths';
import { isSafeRelativeRedirect } from '@/lib/auth/safeRedirect';
import { optionalSearchParams } from '@/lib/searchParams';

export const Route = createFileRoute('/reset-password')({
  validateSearch: z.object(
    optionalSearchParams({
      error: z.string(),
      [QUERY_PARAMS.redirectedFrom]: z.string().refine(isSafeRelativeRedirect),
      token: z.string().min(1),
    }),
  ),
  component: ResetPasswordPage,
});
