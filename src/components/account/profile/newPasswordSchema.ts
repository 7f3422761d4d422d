import { z } from 'zod';

import { passwordSchema } from '@/lib/schemas/userData.validation';

/** A new password, entered twice. */
export const newPasswordSchema = z
  .object({ newPassword: passwordSchema, newPasswordConfirm: passwordSchema })
  .refine(({ newPassword, newPasswordConfirm }) => newPassword === newPasswordConfirm, {
    path: ['newPasswordConfirm'],
    message: 'Die Passwörter stimmen nicht überein',
  });
