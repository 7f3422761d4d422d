import { z } from 'zod';

import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { totalUsageSeconds } from '../user-activity/usage';
import { authProviderOf, findProfile, profileTables, updateProfile } from './profile';

const ACTIVE_AFTER_SECONDS = 15 * 60;

const cookieConsent = z.object({
  decidedAt: z.iso.datetime({ offset: true }),
  gtm: z.boolean(),
  posthog: z.boolean(),
  v: z.literal(1),
});

export const users = {
  tables: profileTables,
  exportFiles: (userId, { db }) => [
    { path: 'Profildaten.json', content: Buffer.from(JSON.stringify(findProfile(db, userId), null, 2)) },
  ],
  procedures: router({
    getUserDetails: userProcedure.query(({ ctx: { db, user } }) => {
      const profile = findProfile(db, user.id);
      return {
        id: user.id,
        email: user.email,
        authProvider: authProviderOf(db, user.id),
        handle: profile.handle,
        displayName: profile.displayName,
        firstName: profile.firstName,
        lastName: profile.lastName,
        gender: profile.gender,
        semester: profile.semester,
        university: profile.university,
        profilePicture: null as { url: string } | null,
        roles: [] as { identifier: string }[],
        cookieConsent: profile.cookieConsent ? cookieConsent.parse(JSON.parse(profile.cookieConsent)) : null,
        wasMarkedAsActive: profile.markedAsActiveAt !== null,
      };
    }),

    markUserAsActive: userProcedure.mutation(({ ctx: { db, user } }) => {
      if (totalUsageSeconds(db, user.id) <= ACTIVE_AFTER_SECONDS)
        return { status: 'belowThreshold' as const };
      updateProfile(db, user.id, { markedAsActiveAt: new Date().toISOString() });
      return { status: 'marked' as const };
    }),

    setCookieConsent: userProcedure.input(cookieConsent).mutation(({ ctx, input }) => {
      updateProfile(ctx.db, ctx.user.id, { cookieConsent: JSON.stringify(input) });
      return input;
    }),
  }),
} satisfies Area;
