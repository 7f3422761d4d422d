import { OnboardingSurveyAnswers } from '@veltrana/shared/events';

import type { Area } from '../area';
import { sampleUserId } from '../authentication/samplePeople';
import type { Database } from '../database';
import { JONAS, LENA } from '../story';
import { router, userProcedure } from '../trpc';
import { findProfile, updateProfile } from '../users/profile';

export const surveys = {
  tables: [
    `create table onboardingSurvey (
      userId text primary key references user (id) on delete cascade,
      answers text not null,
      completedAt text not null
    )`,
  ],
  fill: (backend) => {
    for (const email of [LENA, JONAS]) {
      const userId = sampleUserId(backend, email);
      const { semester, university } = findProfile(backend.db, userId);
      saveAnswers(backend.db, userId, {
        focusArea: 'Noch unentschlossen',
        learningGoals: ['Examen systematisch angehen'],
        referralSource: 'Freunde',
        semester,
        university: university ?? '',
      });
    }
  },
  procedures: router({
    getIsOnboardingCompleted: userProcedure.query(({ ctx }) => readAnswers(ctx.db, ctx.user.id) !== null),
    getOnboardingSurvey: userProcedure.query(({ ctx }) => readAnswers(ctx.db, ctx.user.id)),
    setOnboardingResult: userProcedure.input(OnboardingSurveyAnswers).mutation(({ ctx, input }) => {
      saveAnswers(ctx.db, ctx.user.id, input);
    }),
    resetOnboardingForTesting: userProcedure.mutation(({ ctx }) => {
      ctx.db.prepare('delete from onboardingSurvey where userId = ?').run(ctx.user.id);
    }),
  }),
} satisfies Area;

function readAnswers(db: Database, userId: string) {
  const survey = db
    .prepare<[string], { answers: string }>('select answers from onboardingSurvey where userId = ?')
    .get(userId);
  return survey ? (JSON.parse(survey.answers) as OnboardingSurveyAnswers) : null;
}

function saveAnswers(db: Database, userId: string, answers: OnboardingSurveyAnswers) {
  db.prepare('insert or replace into onboardingSurvey (userId, answers, completedAt) values (?, ?, ?)').run(
    userId,
    JSON.stringify(answers),
    new Date().toISOString(),
  );
  updateProfile(db, userId, {
    ...(answers.university && { university: answers.university }),
    semester: answers.semester ?? null,
  });
}
