/*
 * Serves the signed-in user's own account: one query gathers the details the page needs, and the
 * mutations change them piece by piece. Most facts live in the profile, while roles, things seen
 * once and first steps have modules of their own, whose tables and procedures are joined in here.
 * The name is kept twice, in the profile and in the session's user, so updateUserDetails writes
 * both.
 */
import {
  genderSchema,
  nullableNameSchema,
  semesterSchema,
  universitySchema,
  usernameSchema,
} from '@veltrana/shared/account/userData.validation';
import { FIRST_STEPS_TASK_IDS } from '@veltrana/shared/guidance/firstSteps';
import { z } from 'zod';

import { promotionCodeOf } from '../affiliate/affiliates';
import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { router, userProcedure } from '../trpc';
import { totalUsageSeconds } from '../user-activity/usage';
import { exportProfile } from './exportProfile';
import { completeFirstStep, firstStepsProcedures, firstStepsTables } from './firstSteps';
import { pictureOf, pictureProcedures } from './picture';
import { authProviderOf, findProfile, profileTables, updateProfile, userIdOfHandle } from './profile';
import { roleTables, rolesOf } from './roles';
import { markAsSeen, type SeenOnce, seenOnceBy, seenOnceTables } from './seenOnce';

/**
 * Exactly 900 seconds still count as below; 901 are enough.
 */
const ACTIVE_AFTER_SECONDS = 15 * 60;

/**
 * Checks both what the page sends and what getUserDetails reads back from the profile. A new
 * required field or another v would make that query throw for users whose consent was kept in the
 * old shape.
 */
const cookieConsent = z.object({
  decidedAt: z.iso.datetime({ offset: true }),
  gtm: z.boolean(),
  posthog: z.boolean(),
  v: z.literal(1),
});

/**
 * Keys not named here are dropped by z.object. The parsed input goes to updateProfile whole, so a
 * field added here reaches the profile too.
 */
const personalData = z.object({
  handle: usernameSchema,
  displayName: nullableNameSchema,
  firstName: nullableNameSchema,
  lastName: nullableNameSchema,
  gender: genderSchema.nullable(),
  semester: semesterSchema.min(0).nullable(),
  university: universitySchema.nullable(),
});

/**
 * The happening walks through the task ids and stops at the first that completeFirstStep reports
 * as new, so one call completes one step at most.
 */
export const users = {
  tables: [...profileTables, ...firstStepsTables, ...roleTables, ...seenOnceTables],
  exportFiles: exportProfile,
  happenings: {
    'Another first step': (userId, backend) =>
      FIRST_STEPS_TASK_IDS.some((taskId) => completeFirstStep(backend, userId, taskId)),
  },
  procedures: router({
    getUserDetails: userProcedure.query(({ ctx }) => {
      const { db, user } = ctx;
      const profile = findProfile(db, user.id);
      // Without 'affiliate', which is added to the answer below for users who have a promotion
      // code.
      const roles = rolesOf(db, user.id);
      const seen = seenOnceBy(db, user.id);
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
        roles: [...roles, ...(promotionCodeOf(db, user.id) ? ['affiliate'] : [])].map((identifier) => ({
          identifier,
        })),
        cookieConsent: profile.cookieConsent ? cookieConsent.parse(JSON.parse(profile.cookieConsent)) : null,
        lastSeenChangelogAt: profile.lastSeenChangelogAt ? new Date(profile.lastSeenChangelogAt) : null,
        registeredAt: user.createdAt,
        wasMarkedAsActive: profile.markedAsActiveAt !== null,
        isForumModerator: roles.includes('forumMod'),
        hasSeenAppTour: seen.has('app-tour'),
        hasSeenFlashcardsExplanation: seen.has('flashcards-explanation'),
        hasSeenLearningPathsExplanation: seen.has('learning-paths-explanation'),
        hasSeenGrouped: {
          hasAcceptedContentChatNotice: seen.has('content-chat-notice'),
          hasDismissedWalkthroughVideo: seen.has('walkthrough-video'),
          hasSeenOnboardingMeetingWidget: seen.has('onboarding-meeting-widget'),
        },
      };
    }),

    updateUserDetails: userProcedure
      .input(personalData)
      .mutation(async ({ ctx: { auth, db, user }, input }) => {
        // The form sends the handle even when it is unchanged, and then the owner found is the
        // user, which is fine. The check comes before the write, so a refused handle leaves the
        // other fields as they were too.
        const owner = userIdOfHandle(db, input.handle);
        if (owner && owner !== user.id) throw refusal('handle-already-taken');
        updateProfile(db, user.id, input);
        // The session carries a name too; it greets the user where their details are not loaded yet.
        const { internalAdapter } = await auth.$context;
        // Only null falls through to the next name: without a display name, first name Lena and
        // handle lena7 give Lena. The handle comes last because it is not nullable.
        await internalAdapter.updateUser(user.id, {
          name: input.displayName ?? input.firstName ?? input.handle,
        });
      }),

    ...firstStepsProcedures,
    ...pictureProcedures,

    markUserAsActive: userProcedure.mutation(({ ctx: { db, user } }) => {
      // The total comes from the counted usage and not from the page, which may therefore ask at
      // any time. Too early is an ordinary answer here, not an error.
      if (totalUsageSeconds(db, user.id) <= ACTIVE_AFTER_SECONDS)
        return { status: 'belowThreshold' as const };
      // A repeated call moves the time forward; getUserDetails only looks at whether there is one.
      updateProfile(db, user.id, { markedAsActiveAt: new Date().toISOString() });
      return { status: 'marked' as const };
    }),

    markAppTourAsSeen: marksAsSeen('app-tour'),
    markContentChatNoticeAsAccepted: marksAsSeen('content-chat-notice'),
    markFlashcardsExplanationAsSeen: marksAsSeen('flashcards-explanation'),
    markLearningPathsExplanationAsSeen: marksAsSeen('learning-paths-explanation'),
    markOnboardingMeetingWidgetAsSeen: marksAsSeen('onboarding-meeting-widget'),
    markWalkthroughVideoAsDismissed: marksAsSeen('walkthrough-video'),

    updateLastSeenChangelogAt: userProcedure.mutation(({ ctx: { db, user } }) => {
      updateProfile(db, user.id, { lastSeenChangelogAt: new Date().toISOString() });
    }),

    setCookieConsent: userProcedure.input(cookieConsent).mutation(({ ctx, input }) => {
      // Kept as JSON text in one column, which getUserDetails parses again.
      updateProfile(ctx.db, ctx.user.id, { cookieConsent: JSON.stringify(input) });
      return input;
    }),
  }),
} satisfies Area;

/**
 * Builds one mutation per thing. The thing is fixed here and the procedure takes no input, so a
 * page can mark only what has a procedure above. As a function declaration it is hoisted and can
 * be used before this line.
 */
function marksAsSeen(thing: SeenOnce) {
  return userProcedure.mutation(({ ctx: { db, user } }) => markAsSeen(db, user.id, [thing]));
}
