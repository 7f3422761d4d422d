/*
 * Shows developers the collected reports, as a page under `/reports` and as JSON under
 * `/reports.json`. Both take an optional `kind` from the address and read through
 * `backend.reports`, so they give the same reports in the same order.
 */
import type { Area } from '../area';
import { html, developerPage } from '../html';
import { REPORT_KINDS, type ReportKind, reportTables } from './reports';

export const reports = {
  tables: reportTables,
  routes: {
    'GET /reports': (request, backend) => {
      const kind = kindOf(request);
      const found = backend.reports.read(kind);
      return developerPage(
        kind ? REPORT_KINDS[kind] : 'Reports',
        html`<nav>
            <a href="/reports">All</a>
            ${Object.entries(REPORT_KINDS).map(([name, title]) => html`<a href="/reports?kind=${name}">${title}</a>`)}
          </nav>
          ${found.length === 0 && html`<p>Nothing yet.</p>`}
          ${found.map(
            ({ content, receivedAt, title, ...report }) =>
              html`<details>
                <summary>
                  ${title}
                  <small>${REPORT_KINDS[report.kind]}, ${new Date(receivedAt).toLocaleString('de-DE')}</small>
                </summary>
                <pre>${JSON.stringify(content, null, 2)}</pre>
              </details>`,
          )}`,
      );
    },
    'GET /reports.json': (request, backend) => Response.json(backend.reports.read(kindOf(request))),
  },
} satisfies Area;

/**
 * A missing or unknown `kind` becomes null, which `read` takes as a wish for all reports.
 * `Object.hasOwn` keeps inherited names such as `toString` from passing as a kind.
 */
function kindOf(request: Request): ReportKind | null {
  const kind = new URL(request.url).searchParams.get('kind');
  return kind !== null && Object.hasOwn(REPORT_KINDS, kind) ? (kind as ReportKind) : null;
}
