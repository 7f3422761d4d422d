import { useSearch } from '@tanstack/react-router';

import { useNavigateFrom } from '@/hooks/useNavigateFrom';
import { linkToView } from '@/lib/personal-space/breadcrumbs';
import type { PersonalSpaceView } from '@/lib/personal-space/search';

/** Leads away from the folder on screen when it is among those that have gone from there, or when all have. */
export function useLeaveCollection() {
  const view: PersonalSpaceView | undefined = useSearch({ strict: false, select: (search) => search.view });
  const navigateFrom = useNavigateFrom();

  return async (next: PersonalSpaceView, gone: readonly { id: string }[] | 'all') => {
    if (!view || !('collectionId' in view)) return;
    const isGone = gone === 'all' || gone.some(({ id }) => id === view.collectionId);
    if (isGone) await navigateFrom(linkToView(view), linkToView(next));
  };
}
