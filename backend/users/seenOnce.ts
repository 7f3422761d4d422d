/*
 * Remembers per user which one-time hints are done with, as one row per user and thing. A row's
 * existence is what counts.
 */
import { type Database, insert, readValues } from '../database';

/** What the page shows somebody until they have seen it, accepted it or sent it away. */
export const SEEN_ONCE = [
  'app-tour',
  'content-chat-notice',
  'flashcards-explanation',
  'learning-paths-explanation',
  'onboarding-meeting-widget',
  'walkthrough-video',
] as const;
export type SeenOnce = (typeof SEEN_ONCE)[number];

export const seenOnceTables = [
  `create table seenOnce (
    userId text not null references user (id) on delete cascade,
    thing text not null,
    seenAt text not null,
    primary key (userId, thing)
  )`,
];

/**
 * Repeating is harmless: the primary key makes a second insert a no-op, so the time of the first
 * sighting stays. An empty list writes nothing.
 */
export function markAsSeen(db: Database, userId: string, things: readonly SeenOnce[]) {
  const seenAt = new Date().toISOString();
  for (const thing of things) insert(db, 'or ignore into seenOnce', { userId, thing, seenAt });
}

export function seenOnceBy(db: Database, userId: string): ReadonlySet<SeenOnce> {
  return new Set(readValues<SeenOnce>(db, 'select thing from seenOnce where userId = ?', userId));
}
