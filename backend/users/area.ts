import { z } from 'zod';

import {
  genderSchema,
  nullableNameSchema,
  semesterSchema,
  universitySchema,
  usernameSchema,
} from '../../src/lib/schemas/userData.validation';
import { promotionCodeOf } from '../affiliate/affiliates';
import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { router, userProcedure } from '../trpc';
import { totalUsageSeconds } from '../user-activity/usage';
import { exportProfile } from './exportProfile';
import { pictureOf, pictureProcedures } from './picture';
import { authProviderOf, findProfile, profileTables, updateProfile, userIdOfHandle } from './profile';

const ACTIVE_AFTER_SECONDS = 15 * 60;

const cookieConsent = z.object({
  decidedAt: z.iso.datetime({ offset: true }),
  gtm: z.boolean(),
  posthog: z.boolean(),
  v: z.literal(1),
});

const personalData = z.object({
  handle: usernameSchema,
  displayName: nullableNameSchema,
  firstName: nullableNameSchema,
  lastName: nullableNameSchema,
  gender: genderSchema.nullable(),
  semester: semesterSchema.min(0).nullable(),
  university: universitySchema.nullable(),
});

export const users = {
  tables: profileTables,
  exportFiles: exportProfile,
  procedures: router({
    getUserDetails: userProcedure.query(({ ctx }) => {
      const { db, user } = ctx;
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
        profilePicture: pictureOf(ctx, profile.pictureKey),
        roles: promotionCodeOf(db, user.id) ? [{ identifier: 'affiliate' }] : [],
        cookieConsent: profile.cookieConsent ? cookieConsent.parse(JSON.parse(profile.cookieConsent)) : null,
        lastSeenChangelogAt: profile.lastSeenChangelogAt ? new Date(profile.lastSeenChangelogAt) : null,
        wasMarkedAsActive: profile.markedAsActiveAt !== null,
      };
    }),

    updateUserDetails: userProcedure
      .input(personalData)
      .mutation(async ({ ctx: { auth, db, user }, input }) => {
        const owner = userIdOfHandle(db, input.handle);
        if (owner && owner !== user.id) throw refusal('handle-already-taken');
        updateProfile(db, user.id, input);
        // The session carries a name too; it greets the user where their details are not loaded yet.
        const { internalAdapter } = await auth.$context;
        await internalAdapter.updateUser(user.id, {
          name: input.displayName ?? input.firstName ?? input.handle,
        });
      }),

    ...pictureProcedures,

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
