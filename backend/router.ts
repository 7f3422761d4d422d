/*
 * Gathers the platform's areas in one object and builds the tRPC router from those that have
 * procedures. The key of an area becomes part of the name of each call, so changing a key breaks
 * its callers, while the name of an import matters only here. The order of the keys counts as
 * well, since the sample data of some areas builds on that of others.
 */
import type { AnyRouter } from '@trpc/server';

import { affiliate } from './affiliate/area';
import type { Area } from './area';
import { attribution } from './attribution/area';
import { authentication } from './authentication/area';
import { badges } from './badges/area';
import { bookmarks } from './bookmarks/area';
import { caisy } from './caisy/area';
import { casesProgress, gamesProgress, recentRulingCaseProgress } from './cases/area';
import { gutachtenstil } from './cases/gutachtenstil';
import { llmFeedback } from './cases/proofreader';
import { comments } from './comments/area';
import { contentChat } from './content-chat/area';
import { dataExport } from './data-export/area';
import { demoSeed } from './demo-seed/area';
import { desktop } from './desktop/area';
import { events } from './events/area';
import { erstiPackage } from './first-semester/area';
import { flashcards } from './flashcards/area';
import { ai } from './flashcards/generator';
import { tags } from './flashcards/tags';
import { forum } from './forum/area';
import { health } from './health/area';
import { learningPath } from './learning-paths/area';
import { mailbox } from './mailbox/area';
import { mobileApp } from './mobile-app/area';
import { monitoring } from './monitoring/area';
import { notifications } from './notifications/area';
import { collections } from './personal-space/area';
import { collectionsDev } from './personal-space/sampleMaterial';
import { lernplaner } from './planner/area';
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
import { webinar } from './webinars/area';

/** Every area of the platform, one line each, by the name under which the page calls its procedures. */
export const areas = {
  users,
  authentication, // these two first: its people are those of the other areas' sample data
  affiliate,
  attribution,
  caisy,
  ai,
  bookmarks,
  casesProgress,
  collections,
  collectionsDev,
  comments,
  contentChat,
  dataExport,
  demoSeed,
  desktop,
  erstiPackage,
  flashcards,
  forum,
  gamesProgress,
  gutachtenstil,
  internalUseOnly_utils: health,
  learningPath,
  lernplaner,
  llmFeedback,
  mailbox,
  mobileApp,
  monitoring,
  notifications,
  productAnalytics,
  recentRulingCaseProgress,
  referral,
  reports,
  search,
  sse: events,
  streak,
  supportView,
  surveys,
  switches,
  systemMessages,
  tags,
  uploads,
  userActivity,
  views, // after the contents that its sample data is about
  webinar,
  badges, // last: the sample student has those that all the other sample data earns
} satisfies Record<string, Area>;

export const appRouter = router(proceduresOf(areas));
/**
 * A tRPC client needs just this type, not the router itself, to have its calls checked.
 */
export type AppRouter = typeof appRouter;

/**
 * Does for types what `proceduresOf` does for values. A key mapped to `never` disappears, so an
 * area without procedures has no entry, and each other area keeps the exact type of its router.
 * This works because `areas` is checked by `satisfies`: annotated as `Record<string, Area>` it
 * would lose its names and the types of its routers.
 */
type ProceduresOf<Areas> = {
  [Name in keyof Areas as Areas[Name] extends { procedures: AnyRouter } ? Name : never]: Areas[Name] extends {
    procedures: infer Procedures;
  }
    ? Procedures
    : never;
};

function proceduresOf<Areas extends Record<string, Area>>(all: Areas) {
  // An empty list makes `flatMap` leave the area out: `reports` has only tables and routes, so it
  // isn't in the router. `as const` keeps name and router a pair.
  const withProcedures = Object.entries(all).flatMap(([name, area]) =>
    area.procedures ? [[name, area.procedures] as const] : [],
  );
  // `Object.fromEntries` forgets the single names, and the cast brings them back. The compiler
  // doesn't check it, so the choice above and `ProceduresOf` have to agree on which areas stay.
  return Object.fromEntries(withProcedures) as ProceduresOf<Areas>;
}
