/*
 * Gives users their notifications page by page, counts the unread ones and changes whether they
 * are read. Every call passes the user's own id on, so nobody reaches the notifications of others.
 * After a change, the mutations publish an event to the same user, so that other open pages can
 * follow.
 */
import { z } from 'zod';

import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { router, userProcedure } from '../trpc';
import { countUnread, listNotifications, markAllAsRead, notificationTables, setRead } from './notifications';
import { fillNotifications } from './sample';

export const notifications = {
  tables: notificationTables,
  fillStudent: (userId, { db }) => fillNotifications(db, userId),
  procedures: router({
    getAmountOfUnreadNotifications: userProcedure.query(({ ctx: { db, user } }) => ({
      count: countUnread(db, user.id),
    })),

    /** Newest first; the cursor is the place of the last one. */
    getNotifications: userProcedure
      .input(
        z.object({
          cursor: z.object({ createdAt: z.string(), id: z.string() }).nullish(),
          pageSize: z.number().int().min(1).max(100),
        }),
      )
      .query(({ ctx: { db, user }, input: { cursor, pageSize } }) => {
        // The one extra row only tells whether more follow. With a page size of 2, three rows
        // found mean a further page, two or fewer mean the end.
        const found = listNotifications(db, user.id, { after: cursor, limit: pageSize + 1 });
        const page = found.slice(0, pageSize);
        // The cursor is the last row shown, not the extra one: the next page starts after the
        // cursor, so the extra row would otherwise be skipped.
        const last = found.length > pageSize ? page.at(-1) : undefined;
        // Dates go out as `Date`, except in the cursor, which keeps the stored text because the
        // next query compares it with that column.
        return {
          notifications: page.map(({ id, typeIdentifier, resourceId, ...row }) => ({
            id,
            typeIdentifier,
            resourceId,
            sender: { displayName: row.senderName },
            forumAnswer: row.forumAnswerId ? { id: row.forumAnswerId } : null,
            contentPieceType: row.contentPieceType ?? '',
            createdAt: new Date(row.createdAt),
            readAt: row.readAt ? new Date(row.readAt) : null,
          })),
          nextCursor: last ? { createdAt: last.createdAt, id: last.id } : null,
        };
      }),

    setNotificationReadStatus: userProcedure
      .input(z.object({ newStatus: z.enum(['read', 'not-read']), notificationId: z.string() }))
      .mutation(({ ctx: { db, events, user }, input: { newStatus, notificationId } }) => {
        // Also false for a notification of somebody else, which is thus refused just like one that
        // does not exist.
        if (!setRead(db, user.id, notificationId, newStatus === 'read')) throw refusal('not-found');
        events.publish(user.id, 'new-notification'); // in the other tabs
      }),

    markAllAsRead: userProcedure.mutation(({ ctx: { db, events, user } }) => {
      markAllAsRead(db, user.id);
      events.publish(user.id, 'new-notification');
    }),
  }),
} satisfies Area;
