import { createContext } from 'react';

import { useContextAndErrorIfNull } from '@/hooks/useContextAndErrorIfNull';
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
  return useContextAndErrorIfNull(RowContext);
}
