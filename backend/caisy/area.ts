/*
 * Bundles tables, sample data, search, an image route and the app procedures into one area object,
 * with satisfies checking its shape while keeping the precise types. Library procedures are spread
 * last, so they would win over a changelog procedure of the same name.
 */
import type { Area } from '../area';
import { router } from '../trpc';
import { changelogProcedures, changelogTables, fillChangelog } from './changelog';
import { readImageFile } from './imageService';
import { libraryProcedures } from './libraryProcedures';
import { searchDocuments } from './searchDocuments';

/** What editors write, as the page reads it. */
export const caisy = {
  tables: changelogTables,
  fill: fillChangelog,
  searchDocuments,
  routes: {
    'GET /caisy/*': async (request) => {
      const { pathname, searchParams } = new URL(request.url);
      // Cutting the 7-character prefix turns /caisy/a.svg into a.svg; w is null when the query
      // lacks it.
      const image = await readImageFile(pathname.slice('/caisy/'.length), searchParams.get('w'));
      // Returns before the cache header is set, so a miss does not carry the one-hour lifetime
      // that a found image gets.
      if (!image) return new Response('Not found', { status: 404 });
      return new Response(image, {
        headers: { 'cache-control': 'max-age=3600', 'content-type': 'image/svg+xml' },
      });
    },
  },
  procedures: router({
    app: router({
      ...changelogProcedures,
      ...libraryProcedures,
    }),
  }),
} satisfies Area;
