import type { Area } from '../area';
import { router, userProcedure } from '../trpc';
import { countUnread, notificationTables } from './notifications';
import { fillNotifications } from './sample';

export const notifications = {
  tables: notificationTables,
  fillStudent: (userId, { db }) => fillNotifications(db, userId),
  procedures: router({
    getAmountOfUnreadNotifications: userProcedure.query(({ ctx: { db, user } }) => ({
      count: countUnread(db, user.id),
    })),
  }),
} satisfies Area;
