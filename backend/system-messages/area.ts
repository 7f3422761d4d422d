import { randomUUID } from 'node:crypto';

import { z } from 'zod';

import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { router, userProcedure } from '../trpc';

const announcement = z.object({
  title: z.string().min(1),
  text: z.string().min(1),
  imageUrl: z.string(),
  ctaTitle: z.string(),
  ctaUrl: z.string(),
});
type Announcement = z.output<typeof announcement>;

/** What the editors want every user to read once. */
export const systemMessages = {
  tables: [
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
  ],
  routes: {
    /** For developers, who play the editors here. */
    'POST /system-messages': async (request, { db }) => {
      const message = announcement.parse(Object.fromEntries(await request.formData()));
      db.prepare(
        `insert into systemMessage values (@id, @title, @text, @imageUrl, @ctaTitle, @ctaUrl, @publishedAt)`,
      ).run({ ...message, id: randomUUID(), publishedAt: new Date().toISOString() });
      return new Response(null, { status: 303, headers: { location: '/' } });
    },
  },
  procedures: router({
    getSystemMessages: userProcedure.query(({ ctx }) => {
      const unseen = ctx.db
        .prepare<[string], Announcement & { id: string }>(
          `select * from systemMessage
           where id not in (select messageId from seenSystemMessage where userId = ?)
           order by publishedAt`,
        )
        .all(ctx.user.id);
      return {
        unseenMessages: unseen.map(({ id, title, text, imageUrl, ctaTitle, ctaUrl }) => ({
          id,
          title,
          content: richText(text),
          image: imageUrl ? { src: imageUrl } : undefined,
          ctaTitle: ctaTitle || undefined,
          ctaUrl: ctaUrl || undefined,
        })),
      };
    }),

    markSystemMessageAsSeen: userProcedure
      .input(z.object({ messageId: z.string() }))
      .mutation(({ ctx, input }) => {
        const isKnown = ctx.db.prepare('select 1 from systemMessage where id = ?').get(input.messageId);
        if (!isKnown) throw refusal('not-found');
        ctx.db
          .prepare('insert or ignore into seenSystemMessage values (?, ?)')
          .run(ctx.user.id, input.messageId);
      }),
  }),
} satisfies Area;

/** Plain text in the form of the CMS's documents, a paragraph for each of its own. */
function richText(text: string) {
  return {
    type: 'doc',
    content: text
      .split(/\s*\n\s*\n\s*/)
      .map((paragraph) => ({ type: 'paragraph', content: [{ type: 'text', text: paragraph.trim() }] })),
  };
}
