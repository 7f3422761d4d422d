import { useMemo } from 'react';

import { fieldNamesOf, getFieldTrail, getItemTrails } from '@/lib/library/libraryPaths';
import { useLibrary } from '@/lib/library/LibraryProvider';

/** The way to a content, without the content itself. While the catalogue can't tell, the record's names do. */
export function useContentBreadcrumbs(
  contentId: string,
  { legalAreaName, mainCategory, topicName } = fieldNamesOf({}),
) {
  const { state } = useLibrary();
  const catalog = state.status === 'success' ? state.catalog : null;

  return useMemo(() => {
    const [trail = []] = catalog ? getItemTrails(catalog, contentId) : [];
    return trail.length > 1 ? trail.slice(0, -1) : getFieldTrail({ legalAreaName, mainCategory, topicName });
  }, [catalog, contentId, legalAreaName, mainCategory, topicName]);
}
