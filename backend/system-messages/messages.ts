/*
 * Stores announcements and remembers who has seen which. A message counts as unseen as long as no
 * row pairs it with the user, so publishing writes nothing per user, and people who register later
 * get the older messages too.
 */
import { randomUUID } from 'node:crypto';

import { z } from 'zod';

import { richText } from '../caisy/richText';
import { refusal } from '../clientErrors';
import { type Database, insert } from '../database';

export const announcementSchema = z.object({
  title: z.string().min(1),
  text: z
    .string()
    .min(1)
    .transform((text) => text.replaceAll('\r', '')), // forms send it with Windows' line ends
  imageUrl: z.string(),
  ctaTitle: z.string(),
  ctaUrl: z.string(),
});
type Announcement = z.output<typeof announcementSchema>;

export const messageTables = [
  `create table systemMessage (
    id text primary key,
    title text not null,
    text text not null,
    imageUrl text not null,
    ctaTitle text not null,
    ctaUrl text not null,
    publishedAt text not null
  )`,
  `create table seenSystemMessage (
    userId text not null references user (id) on delete cascade,
    messageId text not null references systemMessage (id) on delete cascade,
    primary key (userId, messageId)
  )`,
];

export function publish(db: Database, announcement: Announcement) {
  const publishedAt = new Date().toISOString();
  insert(db, 'into systemMessage', { ...announcement, id: randomUUID(), publishedAt });
}

/** In the order in which they came, as the page reads them. */
export function unseenMessages(db: Database, userId: string) {
  // Optional texts are stored as empty strings and turned into undefined here, so the page gets no
  // picture or link where none was given.
  return db
    .prepare<[string], Announcement & { id: string }>(
      `select * from systemMessage
       where id not in (select messageId from seenSystemMessage where userId = ?)
       order by publishedAt`,
    )
    .all(userId)
    .map(({ id, title, text, imageUrl, ctaTitle, ctaUrl }) => ({
      id,
      title,
      content: richText(id, text).json,
      image: imageUrl ? { src: imageUrl } : undefined,
      ctaTitle: ctaTitle || undefined,
      ctaUrl: ctaUrl || undefined,
    }));
}

export function markAsSeen(db: Database, userId: string, messageId: string) {
  // Checked first so that an unknown id is answered with a refusal and not with a foreign key
  // error from the insert.
  const isKnown = db.prepare('select 1 from systemMessage where id = ?').get(messageId);
  if (!isKnown) throw refusal('not-found');
  // The pair is the primary key, so marking a message twice changes nothing.
  insert(db, 'or ignore into seenSystemMessage', { userId, messageId });
}
