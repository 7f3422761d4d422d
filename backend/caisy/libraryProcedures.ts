import { DESKTOP_APP_VERSION_HEADER } from '@veltrana/shared/desktop-app';
import type {
  Article,
  Case,
  LegalArea,
  MainCategory,
  RecentRulingCase,
  Topic,
} from '@veltrana/shared/library/records';
import { z } from 'zod';

import { refusal } from '../clientErrors';
import { type Context, userProcedure } from '../trpc';
import { articles, cases, readArticle, readCase } from './library';
import { methodSchoolItems, recentRulings } from './rulings';
import { legalAreas, mainCategories, topics } from './subjects';

const byId = z.object({ id: z.string() });

export const libraryProcedures = {
  getAllMainCategories: userProcedure.query((): MainCategory[] => mainCategories),
  getAllLegalAreas: userProcedure.query((): LegalArea[] => legalAreas),
  getAllTopics: userProcedure.query((): Topic[] => topics),
  getAllArticles: userProcedure.query((): Article[] => articles),
  getAllCases: userProcedure.query((): Case[] => cases),
  getAllRecentRulingCasesMethodSchool: userProcedure.query((): RecentRulingCase[] => methodSchoolItems),
  getAllRecentRulingCasesRechtAktuell: userProcedure.query((): RecentRulingCase[] => recentRulings),

  getArticleById: userProcedure
    .input(byId)
    .query(({ ctx, input }): Article => found(readArticle(input.id, imageServiceOf(ctx)))),
  getCaseById: userProcedure
    .input(byId)
    .query(({ ctx, input }): Case => found(readCase(input.id, imageServiceOf(ctx)))),
};

function found<Entry>(entry: Entry | undefined) {
  if (!entry) throw refusal('not-found');
  return entry;
}

/** The page tells images apart by their addresses, so they come from where it knows the backend to be. */
function imageServiceOf({ addresses, request }: Context) {
  const isDesktop = request.headers.has(DESKTOP_APP_VERSION_HEADER);
  return `${isDesktop ? addresses.secureUrl : `http://${request.headers.get('host')}`}/caisy`;
}
