import type { AnyRouter } from '@trpc/server';

import { affiliate } from './affiliate/area';
import type { Area } from './area';
import { attribution } from './attribution/area';
import { authentication } from './authentication/area';
import { badges } from './badges/area';
import { caisy } from './caisy/area';
import { collections } from './collections/area';
import { dataExport } from './data-export/area';
import { demoSeed } from './demo-seed/area';
import { desktop } from './desktop/area';
import { events } from './events/area';
import { flashcards } from './flashcards/area';
import { forum } from './forum/area';
import { health } from './health/area';
import { lernplaner } from './lernplaner/area';
import { mailbox } from './mailbox/area';
import { mobileApp } from './mobile-app/area';
import { monitoring } from './monitoring/area';
import { notifications } from './notifications/area';
import { productAnalytics } from './product-analytics/area';
import { referral } from './referral/area';
import { reports } from './reports/area';
import { search } from './search/area';
import { streak } from './streak/area';
import { supportView } from './support-view/area';
import { surveys } from './surveys/area';
import { switches } from './switches/area';
import { systemMessages } from './system-messages/area';
import { router } from './trpc';
import { uploads } from './uploads/area';
import { userActivity } from './user-activity/area';
import { users } from './users/area';
import { views } from './views/area';

/** Every area of the platform, one line each, by the name under which the page calls its procedures. */
export const areas = {
  users,
  authentication, // these two first: its people are those of the other areas' sample data
  affiliate,
  attribution,
  badges,
  caisy,
  collections,
  dataExport,
  demoSeed,
  desktop,
  flashcards,
  forum,
  internalUseOnly_utils: health,
  lernplaner,
  mailbox,
  mobileApp,
  monitoring,
  notifications,
  productAnalytics,
  referral,
  reports,
  search,
  sse: events,
  streak,
  supportView,
  surveys,
  switches,
  systemMessages,
  uploads,
  userActivity,
  views, // after the contents that its sample data is about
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
