import { type InfiniteData, keepPreviousData, useInfiniteQuery, useQuery } from '@tanstack/react-query';
import type { inferOutput } from '@trpc/tanstack-react-query';
import type { CollectionItemsFilter } from '@veltrana/shared/personal-space/inputs';
import {
  COLLECTION_ITEM_TYPES,
  type CollectionItem,
  type CollectionSortKey,
} from '@veltrana/shared/personal-space/records';
import { useEffect } from 'react';

import { api, CHANGES_ELSEWHERE } from '@/lib/api';

import type { PersonalSpaceView } from './search';

type ItemsRequest = {
  filter: CollectionItemsFilter;
  sortBy: CollectionSortKey;
  /** The backend's own size by default. */
  pageSize?: number;
};

const WEEK_MS = 7 * 86_400_000;

export const collectionQueries = {
  items: ({ filter, pageSize, sortBy }: ItemsRequest) =>
    api.collections.getCollectionItems.infiniteQueryOptions(
      { cursorType: sortBy, filter, ...(pageSize && { pageSize }) },
      { getNextPageParam: ({ nextCursor }) => nextCursor?.cursor, ...CHANGES_ELSEWHERE },
    ),
  fileTree: () => api.collections.getFileTree.queryOptions(undefined, CHANGES_ELSEWHERE),
  /** The folder and those around it, the nearest first; an empty list where there is none. */
  parents: (collectionId: string, includeDeleted = false) =>
    api.collections.getParents.queryOptions(
      { collectionId, ...(includeDeleted && { includeDeleted }) },
      CHANGES_ELSEWHERE,
    ),
  /** Null where there is none, as the next one. */
  folder: (collectionId: string) =>
    api.collections.getCollectionData.queryOptions({ collectionId }, CHANGES_ELSEWHERE),
  /** A document comes with its text. Nothing of it is kept: the next visit has to show what is saved by then. */
  item: (id: string) => api.collections.getCollectionItemById.queryOptions({ id }, { gcTime: 0 }),
  signedFileUrl: (fileKey: string) =>
    api.collections.generateSignedUrl.queryOptions({ fileKey }, { staleTime: WEEK_MS }),
};

/** What a view of the personal space lists. */
export function buildProcedureFilterForView(view: PersonalSpaceView): CollectionItemsFilter {
  const itemType = [...COLLECTION_ITEM_TYPES];
  switch (view.type) {
    case 'root':
      return { collectionId: null, deletionState: 'not-deleted', itemType };
    case 'collection':
      return { collectionId: view.collectionId, deletionState: 'not-deleted', itemType };
    case 'allUsersFiles':
      return { deletionState: 'not-deleted', itemType: ['file', 'document'] };
    case 'trashRoot':
      return { deletionState: 'deleted', itemType };
    case 'trashCollection':
      return { collectionId: view.collectionId, deletionState: 'all', itemType };
  }
}

type ItemsOptions = ItemsRequest & {
  /** `auto` fetches page after page until all are there; otherwise the caller asks for them. */
  fetchAll?: 'auto' | 'manual';
  refetchOnMount?: boolean | 'always';
};

/** While a changed request loads, the items of the last one stay. */
export function useCollectionItems({ fetchAll = 'manual', refetchOnMount, ...request }: ItemsOptions) {
  const query = useInfiniteQuery({
    ...collectionQueries.items(request),
    placeholderData: keepPreviousData,
    select: joinPages,
    ...(refetchOnMount !== undefined && { refetchOnMount }),
  });
  const { data, fetchNextPage, hasNextPage, isFetching, isFetchNextPageError } = query;

  const isNextPageDue = fetchAll === 'auto' && hasNextPage && !isFetching && !isFetchNextPageError;
  useEffect(() => {
    if (isNextPageDue) void fetchNextPage();
  }, [fetchNextPage, isNextPageDue]);

  return {
    ...query,
    items: data?.items ?? NO_ITEMS,
    /** Of all that match, loaded or not. */
    totalCount: data?.totalCount,
    hasLoadedAllItems: data !== undefined && !hasNextPage,
  };
}

const NO_ITEMS: CollectionItem[] = [];

type ItemsPage = inferOutput<typeof api.collections.getCollectionItems>;

function joinPages({ pages }: Pick<InfiniteData<ItemsPage>, 'pages'>) {
  return { items: pages.flatMap(({ items }) => items), totalCount: pages[0]?.totalCount };
}

/** The folders, each with those inside it. */
export function useFileTree() {
  return useQuery(collectionQueries.fileTree());
}

export function useCollectionParents(
  collectionId: string | null | undefined,
  { includeDeleted = false }: { includeDeleted?: boolean } = {},
) {
  return useQuery({
    ...collectionQueries.parents(collectionId ?? '', includeDeleted),
    enabled: Boolean(collectionId),
  });
}

export function useCollectionData(collectionId: string) {
  return useQuery(collectionQueries.folder(collectionId));
}

/** Where a stored file can be loaded from. */
export function useSignedFileUrl(fileKey: string | undefined) {
  return useQuery({ ...collectionQueries.signedFileUrl(fileKey ?? ''), enabled: fileKey !== undefined });
}
