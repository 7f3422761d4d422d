import { type Database, insert } from '../database';
import type { BadgeId } from './badges';

// Somebody who reads, plays and collects a lot, and rests on two days a week.
const SAMPLES: readonly BadgeId[] = [
  'cases-great-job-1',
  'forum-active-member-1',
  'forum-active-member-5',
  'general-3-days',
  'general-favourites-1',
  'general-play-and-learn-3',
  'ugc-upload-1',
  'ugc-upload-5',
  'ugc-upload-10',
];

export function fillBadges(db: Database, userId: string) {
  const earnedAt = new Date().toISOString();
  for (const badgeId of SAMPLES) insert(db, 'into earnedBadge', { userId, badgeId, earnedAt, wasSeen: 1 });
  return SAMPLES.length;
}
