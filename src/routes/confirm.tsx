/*
 * Confirms an email address with the email and token of the link, while the route loads.
 */
import { createFileRoute } from '@tanstack/react-router';
import { emailSchema } from '@veltrana/shared/account/userData.validation';
import { z } from 'zod';

import { ConfirmEmailPage } from '@/components/account/ConfirmEmailPage';
import { confirmEmail } from '@/lib/auth/confirmEmail';
import { optionalSearchParams } from '@/lib/searchParams';

export const Route = createFileRoute('/confirm')({
  validateSearch: z.object(optionalSearchParams({ email: emailSchema, token: z.string().min(1) })),
  // Only these two reach the loader, and a change of either confirms again.
  loaderDeps: ({ search: { email, token } }) => ({ email, token }),
  loader: ({ deps }) => confirmEmail(deps),
  component: ConfirmEmailPage,
});
