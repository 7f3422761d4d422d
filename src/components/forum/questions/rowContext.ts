import { createContext, use } from 'react';

import type { ForumListColumn, ForumNames } from '@/lib/forum/texts';

/** What all rows share. Cells find it here, so that the columns stay the same and nothing loses the focus. */
type RowContextValue = {
  column: ForumListColumn;
  hasAllColumns: boolean;
  isBookmarked: (questionId: string) => boolean | undefined;
  names: ForumNames;
};
export const RowContext = createContext<RowContextValue | null>(null);

export function useRowContext() {
  const context = use(RowContext);
  if (!context) throw new Error('Rows stand inside ForumQuestionsTable');
  return context;
}
