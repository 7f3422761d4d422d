import type { Area } from '../area';
import type { Database } from '../database';
import { router, userProcedure } from '../trpc';
import { BADGES, earnNextBadge } from './badges';

export const badges = {
  tables: [
    `create table earnedBadge (
      userId text not null references user (id) on delete cascade,
      badgeId text not null,
      earnedAt text not null,
      wasSeen integer not null default 0,
      primary key (userId, badgeId)
    )`,
  ],
  fillStudent: (userId, { db }) => {
    const earn = db.prepare(
      'insert into earnedBadge (userId, badgeId, earnedAt, wasSeen) values (?, ?, ?, 1)',
    );
    for (const badgeId of SAMPLES) earn.run(userId, badgeId, new Date().toISOString());
    return SAMPLES.length;
  },
  happenings: { 'Another badge': (userId, backend) => earnNextBadge(backend, userId) },
  procedures: router({
    getBadges: userProcedure.query(({ ctx: { db, user } }) => {
      const earned = earnedBadges(db, user.id);
      return {
        badges: BADGES.map((badge) => ({
          ...badge,
          isCompleted: earned.has(badge.id),
          wasSeen: earned.get(badge.id) ?? false,
        })),
        completedCount: earned.size,
        totalCount: BADGES.length,
      };
    }),
  }),
} satisfies Area;

/** Whether the user has seen each badge that they earned. */
function earnedBadges(db: Database, userId: string) {
  return new Map(
    db
      .prepare<[string], { badgeId: string; wasSeen: 0 | 1 }>(
        'select badgeId, wasSeen from earnedBadge where userId = ?',
      )
      .all(userId)
      .map(({ badgeId, wasSeen }) => [badgeId, wasSeen === 1]),
  );
}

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
