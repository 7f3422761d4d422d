/*
 * Maps the names the client may query to readers for subjects, articles, cases, learning paths,
 * rulings, definitions and webinars. Input is validated first where a query takes any, then a
 * reader does the lookup. Readers that build image addresses get the base from `imageServiceOf`,
 * worked out per request from its context. `found` turns a missing entry into a refusal where a
 * query is wrapped in it.
 */
import type { ListedLearningPath } from '@veltrana/shared/learning-paths/records';
import { definitionScopeSchema } from '@veltrana/shared/library/definitionScope';
import { INTRO_CASE_ID } from '@veltrana/shared/library/introContents';
import type {
  Article,
  Case,
  LegalArea,
  ListedArticle,
  ListedCase,
  MainCategory,
  Topic,
} from '@veltrana/shared/library/records';
import { z } from 'zod';

import { refusal } from '../clientErrors';
import { knownOrigin } from '../knownOrigin';
import { type Context, userProcedure, visitorProcedure } from '../trpc';
import { readWebinars } from '../webinars/webinars';
import { countDefinitions, definitionsOf, readDefinition } from './definitions';
import { learningPaths, readLearningPath } from './learningPaths';
import { articles, cases, readArticle, readCase } from './library';
import { listRulings, readRuling } from './rulings';
import { legalAreas, mainCategories, topics } from './subjects';

const byId = z.object({ id: z.string() });

/**
 * `getIntroCase` alone is built on `visitorProcedure`; it takes no id, so its callers cannot pick
 * another case. Return types are checked at compile time only and strip nothing from the lists.
 * `getRecentRulingCaseById` skips `found`, so an unknown id answers null instead of an error.
 * `countDefinitions` is itself the resolver, so tRPC calls it with its options object.
 */
export const libraryProcedures = {
  getAllMainCategories: userProcedure.query((): MainCategory[] => mainCategories),
  getAllLegalAreas: userProcedure.query((): LegalArea[] => legalAreas),
  getAllTopics: userProcedure.query((): Topic[] => topics),
  getAllArticles: userProcedure.query((): ListedArticle[] => articles),
  getAllCases: userProcedure.query((): ListedCase[] => cases),
  getAllLearningPaths: userProcedure.query((): ListedLearningPath[] => learningPaths),
  getAllRecentRulingCasesMethodSchool: userProcedure.query(({ ctx }) =>
    listRulings('methodSchool', imageServiceOf(ctx)),
  ),
  getAllRecentRulingCasesRechtAktuell: userProcedure.query(({ ctx }) =>
    listRulings('recentRuling', imageServiceOf(ctx)),
  ),

  getArticleById: userProcedure
    .input(byId)
    .query(({ ctx, input }): Article => found(readArticle(input.id, imageServiceOf(ctx)))),
  getCaseById: userProcedure
    .input(byId)
    .query(({ ctx, input }): Case => found(readCase(input.id, imageServiceOf(ctx)))),
  getLearningPathById: userProcedure
    .input(byId)
    .query(({ ctx, input }) => readLearningPath(input.id, imageServiceOf(ctx))),
  getRecentRulingCaseById: userProcedure
    .input(byId)
    .query(({ ctx, input }) => readRuling(input.id, imageServiceOf(ctx))),
  getIntroCase: visitorProcedure.query(({ ctx }) => found(readCase(INTRO_CASE_ID, imageServiceOf(ctx)))),

  getDefinitionBySlug: userProcedure
    .input(z.object({ slug: z.string().min(1).max(500) }))
    .query(({ input }) => found(readDefinition(input.slug))),
  getDefinitionsOf: userProcedure.input(definitionScopeSchema).query(({ input }) => definitionsOf(input)),
  getDefinitionCounts: userProcedure.query(countDefinitions),

  getAllWebinars: userProcedure.query(() => readWebinars()),
};

function found<Entry>(entry: Entry | undefined) {
  if (!entry) throw refusal('not-found');
  // After the throw the type no longer includes undefined, which lets the queries promise a plain
  // `Article` or `Case`.
  return entry;
}

/** The page tells images apart by their addresses, so they come from where it knows the backend to be. */
const imageServiceOf = (ctx: Context) => `${knownOrigin(ctx)}/caisy`;
