import { randomUUID } from 'node:crypto';

import { z } from 'zod';

import type { Area } from '../area';
import { richText } from '../caisy/richText';
import { refusal } from '../clientErrors';
import { backToFrontPage, html } from '../html';
import { router, userProcedure } from '../trpc';

const announcement = z.object({
  title: z.string().min(1),
  text: z
    .string()
    .min(1)
    .transform((text) => text.replaceAll('\r', '')), // forms send it with Windows' line ends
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
  controls: () => html`
    <form method="post" action="/system-messages">
      <h2>Publish a system message</h2>
      <p class="muted">
        Everybody reads it once. Open pages look for new ones once a day, so load them again.
      </p>
      <label>Title<input name="title" required /></label>
      <label>Text<textarea name="text" rows="4" required></textarea></label>
      <label>Address of a picture<input name="imageUrl" type="url" /></label>
      <label>Label of a link<input name="ctaTitle" /></label>
      <label>Address of the link<input name="ctaUrl" placeholder="/lernplaner" /></label>
      <button>Publish</button>
    </form>
  `,
  routes: {
    'POST /system-messages': async (request, { db }) => {
      const message = announcement.parse(Object.fromEntries(await request.formData()));
      db.prepare(
        `insert into systemMessage (id, title, text, imageUrl, ctaTitle, ctaUrl, publishedAt)
         values (@id, @title, @text, @imageUrl, @ctaTitle, @ctaUrl, @publishedAt)`,
      ).run({ ...message, id: randomUUID(), publishedAt: new Date().toISOString() });
      return backToFrontPage(`“${message.title}” was published.`);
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
          content: richText(id, text).json,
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
          .prepare('insert or ignore into seenSystemMessage (userId, messageId) values (?, ?)')
          .run(ctx.user.id, input.messageId);
      }),
  }),
} satisfies Area;
