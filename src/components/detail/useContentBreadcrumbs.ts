import { useMemo } from 'react';

import { getFieldTrail, getItemTrails } from '@/lib/library/libraryPaths';
import { useLibrary } from '@/lib/library/LibraryProvider';

type RecordNames = { legalAreaName: string | null; mainCategory: string | null; topicName: string | null };

/** The way to a content, without the content itself. While the catalogue can't tell, the record's names do. */
export function useContentBreadcrumbs(
  contentId: string,
  { legalAreaName, mainCategory, topicName }: RecordNames,
) {
  const { state } = useLibrary();
  const catalog = state.status === 'success' ? state.catalog : null;

  return useMemo(() => {
    const [trail = []] = catalog ? getItemTrails(catalog, contentId) : [];
    if (trail.length > 1) return trail.slice(0, -1);
    return getFieldTrail({
      legalAreaName: legalAreaName ?? '',
      mainCategory: mainCategory ?? '',
      topicName: topicName ?? '',
    });
  }, [catalog, contentId, legalAreaName, mainCategory, topicName]);
}
