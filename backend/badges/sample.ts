import type { Database } from '../database';

// Somebody who reads and plays a lot, and rests on two days a week.
const SAMPLES = [
  'cases-great-job-1',
  'dictionary-master-of',
  'forum-active-member-1',
  'general-3-days',
  'general-favourites-1',
  'general-play-and-learn-3',
  'general-play-and-learn-25',
  'ugc-upload-1',
];

export function fillBadges(db: Database, userId: string) {
  const earn = db.prepare('insert into earnedBadge (userId, badgeId, earnedAt, wasSeen) values (?, ?, ?, 1)');
  for (const badgeId of SAMPLES) earn.run(userId, badgeId, new Date().toISOString());
  return SAMPLES.length;
}
