/*
 * Shows the registration page; the parent route sends signed-in people on, except for the desktop
 * app.
 */
import { createFileRoute } from '@tanstack/react-router';

import { RegisterPage } from '@/components/account/RegisterPage';
import { registerSearchSchema } from '@/lib/auth/searchSchemas';

export const Route = createFileRoute('/_not-authed/register')({
  validateSearch: registerSearchSchema,
  component: RegisterPage,
});
