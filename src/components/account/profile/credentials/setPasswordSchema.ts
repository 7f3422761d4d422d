import { passwordSchema } from '@veltrana/shared/account/userData.validation';
import { z } from 'zod';

/** A new password, entered twice. */
export const setPasswordSchema = z
  .object({ newPassword: passwordSchema, newPasswordConfirm: passwordSchema })
  .refine(({ newPassword, newPasswordConfirm }) => newPassword === newPasswordConfirm, {
    path: ['newPasswordConfirm'],
    message: 'Die Passwörter stimmen nicht überein',
  });
