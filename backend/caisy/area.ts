import type { Area } from '../area';
import { router } from '../trpc';
import { changelogProcedures, changelogTables, fillChangelog } from './changelog';

/** What editors write, as the page reads it. */
export const caisy = {
  tables: changelogTables,
  fill: fillChangelog,
  procedures: router({
    app: router({
      ...changelogProcedures,
    }),
  }),
} satisfies Area;
