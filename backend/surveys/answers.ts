/*
 * Keeps each user's answers to the onboarding survey as one row of JSON and carries university and
 * semester over into the profile. Answering again replaces the row.
 */
import { universitySchema } from '@veltrana/shared/account/userData.validation';
import type { OnboardingSurveyAnswers } from '@veltrana/shared/onboarding/survey';

import { type Database, insert, readValue } from '../database';
import { updateProfile } from '../users/profile';

export const answerTables = [
  `create table onboardingSurvey (
    userId text primary key references user (id) on delete cascade,
    answers text not null,
    completedAt text not null
  )`,
];

export function readAnswers(db: Database, userId: string) {
  const answers = readValue<string>(db, 'select answers from onboardingSurvey where userId = ?', userId);
  return answers ? (JSON.parse(answers) as OnboardingSurveyAnswers) : null;
}

export function saveAnswers(db: Database, userId: string, answers: OnboardingSurveyAnswers) {
  const completedAt = new Date().toISOString();
  insert(db, 'or replace into onboardingSurvey', { userId, answers: JSON.stringify(answers), completedAt });
  // The survey also takes "Andere Universität", with which the profile's own form could never be saved again.
  const university = universitySchema.safeParse(answers.university);
  // An empty university is left out of the update, one that the schema rejects becomes null, and a
  // missing semester is written as null.
  updateProfile(db, userId, {
    ...(answers.university && { university: university.data ?? null }),
    semester: answers.semester ?? null,
  });
}
