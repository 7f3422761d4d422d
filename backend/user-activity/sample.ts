/*
 * Gives a user the learning days of the story and marks them as active.
 */
import { timeOnDay } from '../ago';
import type { Database } from '../database';
import { LEARNING_DAYS } from '../story';
import { updateProfile } from '../users/profile';
import { addUsage } from './usage';

export function fillUsage(db: Database, userId: string) {
  for (const { daysAgo, minutes } of LEARNING_DAYS) {
    const at = timeOnDay(daysAgo, 12);
    // Adds to what the day already holds, so a second run would double it.
    addUsage(db, userId, { at, seconds: minutes * 60, timeZoneOffset: at.getTimezoneOffset() });
  }
  updateProfile(db, userId, { markedAsActiveAt: new Date().toISOString() });
  return LEARNING_DAYS.length;
}
