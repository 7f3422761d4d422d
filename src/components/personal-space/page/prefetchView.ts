/*
 * Warms the query cache for a view before it is opened. The sorting comes from the store that the
 * item table reads too, so the list fetched here is ordered as the page will ask for it.
 */
import type { QueryClient } from '@tanstack/react-query';

import { buildProcedureFilterForView, collectionQueries } from '@/lib/personal-space/queries';
import type { PersonalSpaceView } from '@/lib/personal-space/search';
import { usePersonalSpaceItemsSortingStore } from '@/stores/personal-space/personalSpaceItemsSorting.store';

/** Asks for a folder and for what lies inside at once, as soon as somebody points at it. */
export function prefetchView(queryClient: QueryClient, view: PersonalSpaceView = { type: 'root' }) {
  // getState reads the current sorting once without subscribing, so this function can run in an
  // event handler, outside any component.
  const { sortBy } = usePersonalSpaceItemsSortingStore.getState();
  const filter = buildProcedureFilterForView(view);
  void queryClient.prefetchInfiniteQuery(collectionQueries.items({ filter, sortBy }));
  if (view.type === 'collection') {
    void queryClient.prefetchQuery(collectionQueries.folder(view.collectionId));
    void queryClient.prefetchQuery(collectionQueries.parents(view.collectionId));
  }
  if (view.type === 'trashCollection') {
    void queryClient.prefetchQuery(collectionQueries.parents(view.collectionId, true));
    void queryClient.prefetchQuery(collectionQueries.fileTree());
  }
}
