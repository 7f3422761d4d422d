import type { AnyRouter } from '@trpc/server';

import type { Area } from './area';
import { authentication } from './authentication/area';
import { desktop } from './desktop/area';
import { events } from './events/area';
import { health } from './health/area';
import { mailbox } from './mailbox/area';
import { referral } from './referral/area';
import { surveys } from './surveys/area';
import { router } from './trpc';
import { users } from './users/area';

/** Every area of the platform, one line each, by the name under which the page calls its procedures. */
export const areas = {
  users, // first: the other areas' tables and sample data are about people
  authentication,
  desktop,
  internalUseOnly_utils: health,
  mailbox,
  referral,
  sse: events,
  surveys,
} satisfies Record<string, Area>;

export const appRouter = router(proceduresOf(areas));
export type AppRouter = typeof appRouter;

type ProceduresOf<Areas> = {
  [Name in keyof Areas as Areas[Name] extends { procedures: AnyRouter } ? Name : never]: Areas[Name] extends {
    procedures: infer Procedures;
  }
    ? Procedures
    : never;
};

function proceduresOf<Areas extends Record<string, Area>>(all: Areas) {
  const withProcedures = Object.entries(all).flatMap(([name, area]) =>
    area.procedures ? [[name, area.procedures] as const] : [],
  );
  return Object.fromEntries(withProcedures) as ProceduresOf<Areas>;
}
