import { randomUUID } from 'node:crypto';

import { dueCardsScopeSchema } from '@veltrana/shared/flashcards/getDueCards.schema';
import { z } from 'zod';

import { daysAgo } from '../ago';
import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { router, userProcedure } from '../trpc';

export const flashcards = {
  tables: [
    `create table flashcard (
      id text primary key,
      userId text not null references user (id) on delete cascade,
      dueAt text, -- null: never studied
      repetitions integer not null default 0
    )`,
    `create table reviewSession (
      id text primary key,
      userId text not null references user (id) on delete cascade,
      reviewMode text not null,
      setId text,
      startedAt text not null,
      endedAt text
    )`,
  ],
  // A good start, then two busy weeks: some cards wait, some were never opened.
  fillStudent: (userId, { db }) => {
    const add = db.prepare('insert into flashcard (id, userId, dueAt, repetitions) values (?, ?, ?, ?)');
    for (let card = 0; card < 60; card++) {
      const isNew = card >= 48;
      const dueAt = daysAgo(14 - card).toISOString();
      add.run(randomUUID(), userId, isNew ? null : dueAt, isNew ? 0 : 1 + (card % 5));
    }
    return 60;
  },
  procedures: router({
    getStatistics: userProcedure.query(({ ctx }) => {
      const statistics = ctx.db
        .prepare<
          { userId: string; now: string },
          { dueCards: number; repetitionsTotal: number; totalCards: number; unlearnedCards: number }
        >(
          `select count(*) filter (where dueAt <= @now) as dueCards,
             coalesce(sum(repetitions), 0) as repetitionsTotal,
             count(*) as totalCards,
             count(*) filter (where dueAt is null) as unlearnedCards
           from flashcard where userId = @userId`,
        )
        .get({ userId: ctx.user.id, now: new Date().toISOString() });
      if (!statistics) throw refusal('not-found');
      return statistics;
    }),

    getTotalCount: userProcedure
      .input(z.object({ deletionState: z.literal('notDeleted') }))
      .query(({ ctx }) => {
        const [counted] = ctx.db
          .prepare<[string], { totalCount: number }>(
            'select count(*) as totalCount from flashcard where userId = ?',
          )
          .all(ctx.user.id);
        return { totalCount: counted?.totalCount ?? 0 };
      }),

    sets: router({
      /** Those that have waited longest come first. */
      getDueCards: userProcedure.input(dueCardsScopeSchema).query(({ ctx, input }) => {
        if (input.type === 'by-set') throw refusal('not-found'); // nobody has a set yet
        return ctx.db
          .prepare<[string, string], { id: string; dueAt: string }>(
            'select id, dueAt from flashcard where userId = ? and dueAt <= ? order by dueAt',
          )
          .all(ctx.user.id, new Date().toISOString());
      }),
    }),

    session: router({
      createNewSession: userProcedure
        .input(
          z.object({
            initiallyLoadedCardsAmount: z.number().int().min(0),
            reviewMode: z.string(),
            setId: z.string().nullable(),
          }),
        )
        .mutation(({ ctx, input }) => {
          const sessionId = randomUUID();
          ctx.db
            .prepare(
              'insert into reviewSession (id, userId, reviewMode, setId, startedAt) values (?, ?, ?, ?, ?)',
            )
            .run(sessionId, ctx.user.id, input.reviewMode, input.setId, new Date().toISOString());
          return { sessionId };
        }),

      /** A session that ended already, in another tab for instance, stays as it is. */
      endSession: userProcedure.input(z.object({ sessionId: z.string() })).mutation(({ ctx, input }) => {
        ctx.db
          .prepare('update reviewSession set endedAt = ? where id = ? and userId = ? and endedAt is null')
          .run(new Date().toISOString(), input.sessionId, ctx.user.id);
      }),
    }),
  }),
} satisfies Area;
