import { useSearch } from '@tanstack/react-router';

import type { PersonalSpaceView } from '@/lib/personal-space/search';

/** The folder on screen, in the trash or not; none elsewhere. */
export function useCurrentCollectionId() {
  const view: PersonalSpaceView | undefined = useSearch({ strict: false, select: (search) => search.view });
  return view && 'collectionId' in view ? view.collectionId : undefined;
}
