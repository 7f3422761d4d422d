/*
 * Gives Lena and Jonas finished surveys. Semester and university are read from their profiles
 * first, because `saveAnswers` writes both back; the profiles must therefore exist before this
 * runs.
 */
import type { Backend } from '../area';
import { sampleUserId } from '../authentication/sample';
import { JONAS, LENA } from '../story';
import { findProfile } from '../users/profile';
import { saveAnswers } from './answers';

export function fillSurveys(backend: Backend) {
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
}
