import { setTimeout as wait } from 'node:timers/promises';

import { isRunning } from '@veltrana/shared/account/demoSeed';

import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { router, userProcedure } from '../trpc';
import { renewStudent } from './renewStudent';
import { beginRun, demoSeedTables, findLastRun } from './runs';

/** Prepares an account for showing the program to others. */
export const demoSeed = {
  tables: demoSeedTables,
  procedures: router({
    status: userProcedure.query(({ ctx }) => ({ lastRun: findLastRun(ctx.db, ctx.user.id) })),

    run: userProcedure.mutation(async ({ ctx }) => {
      const { db, switches, user } = ctx;
      if (isRunning(findLastRun(db, user.id))) {
        throw refusal('too-many-requests', {
          title: 'Seed-Lauf läuft schon',
          text: 'Dein Account wird gerade neu gefüllt. Bitte warte, bis der Lauf fertig ist.',
        });
      }

      const end = beginRun(db, user.id);
      await wait(switches.delayMs); // long enough to watch it from a second window
      try {
        if (switches.demoSeedError) throw new Error(switches.demoSeedError);
        end('completed', { areas: renewStudent(ctx, user.id) });
      } catch (error) {
        const text = 'Beim Füllen ist ein Fehler aufgetreten. Deine bisherigen Daten sind noch da.';
        end('failed', { message: text });
        throw refusal(
          'internal-server-error',
          { title: 'Demo-Daten nicht erstellt', text },
          { cause: error },
        );
      }
      return { lastRun: findLastRun(db, user.id) };
    }),
  }),
} satisfies Area;
