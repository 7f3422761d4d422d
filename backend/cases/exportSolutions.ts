import { adoptHtml } from '@veltrana/rich-text/html.utils';

import { cases } from '../caisy/library';
import { type ExportedFile, readablePage } from '../data-export/exportedFile';
import type { Database } from '../database';
import { Html, html } from '../html';

/** A file for each case, with every version that was handed in, the newest first. */
export function exportSolutions(db: Database, userId: string): ExportedFile[] {
  const solutions = db
    .prepare<[string], { caseId: string; solution: string; createdAt: string }>(
      'select caseId, solution, createdAt from caseSolution where userId = ? order by createdAt desc, rowid desc',
    )
    .all(userId);

  return [...new Set(solutions.map(({ caseId }) => caseId))].map((caseId) => {
    const title = cases.find(({ id }) => id === caseId)?.title ?? 'Fall';
    const versions = solutions.filter((version) => version.caseId === caseId);
    const body = versions.map(
      ({ createdAt, solution }) =>
        html`<article>
          <h2>
            Lösung vom
            ${new Date(createdAt).toLocaleString('de-DE', { dateStyle: 'long', timeStyle: 'short' })}
          </h2>
          ${new Html(adoptHtml(solution, { findImage: () => undefined }))}
        </article>`,
    );
    return { folder: 'Falllösungen', name: `${title}.html`, content: readablePage(title, html`${body}`) };
  });
}
