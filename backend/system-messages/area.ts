/*
 * Lets a developer publish announcements from the front page and lets signed-in users fetch those
 * they haven't seen. The form's route validates and stores a message; the page then queries the
 * unseen ones and reports each as seen by its id, after which the query leaves it out for that
 * user.
 */
import { z } from 'zod';

import type { Area } from '../area';
import { backToFrontPage, html } from '../html';
import { router, userProcedure } from '../trpc';
import { announcementSchema, markAsSeen, messageTables, publish, unseenMessages } from './messages';

/** What the editors want every user to read once. */
export const systemMessages = {
  tables: messageTables,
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
      // Optional fields that were left empty arrive as empty strings, which the schema accepts. An
      // empty title or text throws here, before anything is stored.
      const announcement = announcementSchema.parse(Object.fromEntries(await request.formData()));
      publish(db, announcement);
      return backToFrontPage(`“${announcement.title}” was published.`);
    },
  },
  procedures: router({
    getSystemMessages: userProcedure.query(({ ctx: { db, user } }) => ({
      unseenMessages: unseenMessages(db, user.id),
    })),

    markSystemMessageAsSeen: userProcedure
      .input(z.object({ messageId: z.string() }))
      .mutation(({ ctx: { db, user }, input }) => markAsSeen(db, user.id, input.messageId)),
  }),
} satisfies Area;
