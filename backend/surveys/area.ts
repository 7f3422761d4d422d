/*
 * Joins the onboarding survey, the introductory meeting and the walkthrough film into one area
 * with tables, routes and procedures. Completion isn't stored as a flag: a user has finished once
 * a row of answers exists. The procedures act on `ctx.user.id`, so users reach only their own
 * rows.
 */
import { resolve } from 'node:path';

import { OnboardingSurveyAnswers } from '@veltrana/shared/onboarding/survey';
import { z } from 'zod';

import type { Area } from '../area';
import { giveFirstSemesterSets } from '../first-semester/firstSemester';
import { serveFile } from '../staticFiles';
import { router, userProcedure } from '../trpc';
import { answerTables, readAnswers, saveAnswers } from './answers';
import { bookMeeting, hasMeeting, meetingTables, saveMeeting, schedulingPage } from './meetings';
import { fillSurveys } from './sample';

const FILMS = resolve(import.meta.dirname, 'walkthrough');

export const surveys = {
  tables: [...answerTables, ...meetingTables],
  fill: fillSurveys,
  routes: {
    'GET /scheduling': schedulingPage,
    'POST /scheduling': (request, { db }) => bookMeeting(request, db),
    // Plays the storage for public files, where the film for newcomers lies.
    'GET /walkthrough/*': async (request) => {
      // `/walkthrough/intro.mp4` becomes `intro.mp4`, which is looked up in `FILMS`.
      const path = new URL(request.url).pathname.slice('/walkthrough/'.length);
      return (await serveFile(request, FILMS, path)) ?? new Response('Not found', { status: 404 });
    },
  },
  procedures: router({
    getIsOnboardingCompleted: userProcedure.query(({ ctx }) => readAnswers(ctx.db, ctx.user.id) !== null),
    getOnboardingSurvey: userProcedure.query(({ ctx }) => readAnswers(ctx.db, ctx.user.id)),
    setOnboardingResult: userProcedure.input(OnboardingSurveyAnswers).mutation(({ ctx, input }) => {
      saveAnswers(ctx.db, ctx.user.id, input);
      // By now `saveAnswers` has written the semester to the profile.
      giveFirstSemesterSets(ctx.db, ctx.user.id);
    }),

    getOnboardingMeetingStatus: userProcedure.query(({ ctx }) => ({
      hasMeeting: hasMeeting(ctx.db, ctx.user.id),
    })),
    setSurveyInviteeUrl: userProcedure
      .input(z.object({ inviteeUrl: z.url(), type: z.literal('onboarding') }))
      .mutation(({ ctx, input }) => saveMeeting(ctx.db, ctx.user.id, input.inviteeUrl)),

    resetOnboardingForTesting: userProcedure.mutation(({ ctx }) => {
      // Without this row `getIsOnboardingCompleted` is false again. A booked meeting and the
      // profile stay as they are.
      ctx.db.prepare('delete from onboardingSurvey where userId = ?').run(ctx.user.id);
    }),
  }),
} satisfies Area;
