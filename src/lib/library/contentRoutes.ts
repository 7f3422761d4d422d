import { CONTENT_KINDS } from '@veltrana/shared/library/contentPieces';
import type { ContentKind } from '@veltrana/shared/library/kinds';

import type { LibraryItem } from './catalog';

/** The page of a content, as links take it. */
export function getContentRoute(kind: ContentKind, id: string) {
  switch (kind) {
    case 'case':
      return { to: '/library/cases/$caseId', params: { caseId: id } } as const;
    case 'article':
      return { to: '/library/dictionary/$articleId', params: { articleId: id } } as const;
    case 'methodSchool':
    case 'recentRuling':
      return { to: '/library/urteile/$recentRulingCaseId', params: { recentRulingCaseId: id } } as const;
    default:
      kind satisfies never;
      throw new Error('A content without a page');
  }
}

/** Where people read or solve a content, whichever it is. */
export const CONTENT_PAGES = [...new Set(CONTENT_KINDS.map((kind) => getContentRoute(kind, '').to))];

export function getItemRoute({ kind, id }: Pick<LibraryItem, 'id' | 'kind'>) {
  return getContentRoute(kind, id);
}

/** The same page as a plain address, for links that are copied or leave the program. */
export function getItemPath(item: Pick<LibraryItem, 'id' | 'kind'>) {
  return getItemRoute(item).to.replace(/\$\w+$/, () => item.id);
}
