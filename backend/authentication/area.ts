/*
 * Joins the tRPC procedures and plain routes for accounts into one area. Registration goes through
 * `register` and leaves the address to be confirmed, while sign-up by provider ends in
 * `finishSocialSignUp`. The password procedures ask better-auth's internal adapter for the user's
 * credential account: setting a password is for accounts that have none, so it does not replace
 * one.
 */
import { newEmailSchema, passwordSchema, usernameSchema } from '@veltrana/shared/account/userData.validation';
import { z } from 'zod';

import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { noteReferral } from '../referral/referrals';
import { router, userProcedure, visitorProcedure } from '../trpc';
import { providerPage, returnFromProvider } from './providerPage';
import { register, registrationTables } from './register';
import { createSamplePeople } from './sample';
import { finishSocialSignUp } from './socialSignUp';

export const authentication = {
  tables: registrationTables,
  fill: createSamplePeople,
  routes: {
    'GET /provider/*': providerPage,
    'POST /provider/*': returnFromProvider,
  },
  procedures: router({
    register: visitorProcedure
      .input(
        z.object({
          email: newEmailSchema,
          handle: usernameSchema,
          password: passwordSchema,
          refCode: z.string().optional(),
          releaseToken: z.string().min(1).max(128).optional(),
        }),
      )
      .mutation(async ({ ctx, input: { refCode, ...registration } }) => {
        // Comes before `register`, so a refused password has created nothing.
        refuseLongPassword(registration.password);
        const { userId, releaseToken } = await register(ctx, registration);
        // Needs the user id, so a registration that throws notes no referral.
        if (refCode) noteReferral(ctx.db, userId, refCode);
        return { userId, releaseToken, resultType: 'emailConfirmationRequired' as const };
      }),

    finishSocialSignUp: userProcedure.mutation(({ ctx }) => finishSocialSignUp(ctx, ctx.session)),

    getPasswordLoginStatus: userProcedure.query(async ({ ctx }) => {
      const { internalAdapter } = await ctx.auth.$context;
      return { hasPasswordLogin: Boolean(await internalAdapter.findCredentialAccount(ctx.user.id)) };
    }),

    setPassword: userProcedure
      .input(
        z
          .object({ newPassword: passwordSchema, newPasswordConfirm: z.string() })
          .refine((input) => input.newPassword === input.newPasswordConfirm),
      )
      .mutation(async ({ ctx, input }) => {
        refuseLongPassword(input.newPassword);
        const { internalAdapter } = await ctx.auth.$context;
        // The same lookup as in `getPasswordLoginStatus`: whoever is answered true there gets a
        // bad-request here.
        if (await internalAdapter.findCredentialAccount(ctx.user.id)) throw refusal('bad-request');
        // better-auth finds the signed-in user by the session in these headers.
        await ctx.auth.api.setPassword({
          body: { newPassword: input.newPassword },
          headers: ctx.request.headers,
        });
      }),
  }),
} satisfies Area;

/** The page's forms only know the shortest password, so the words come from here. */
function refuseLongPassword(password: string) {
  // 128 characters pass, 129 are refused.
  if (password.length <= 128) return;
  throw refusal('forbidden', {
    title: 'Passwort zu lang',
    text: 'Bitte wähle ein Passwort mit höchstens 128 Zeichen.',
  });
}
