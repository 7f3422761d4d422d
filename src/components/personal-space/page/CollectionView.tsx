/*
 * Loads one collection by its id and shows its contents, or a skeleton, an error or a not-found
 * page in their place. CollectionView owns the queries and the page title, and Loaded picks the
 * state; once there is a record, Collection builds the table and its header. Only the collection's
 * own query decides the state, while parents and tree merely improve what is shown.
 */
import { COLLECTION_ITEM_TYPES, type CollectionFolder } from '@veltrana/shared/personal-space/records';

import { Loaded } from '@/components/page/Loaded';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { buildCollectionBreadcrumbs } from '@/lib/personal-space/breadcrumbs';
import { findFolder } from '@/lib/personal-space/folderTree';
import {
  buildProcedureFilterForView,
  useCollectionData,
  useCollectionParents,
  useFileTree,
} from '@/lib/personal-space/queries';

import { CollectionItemActionMenu } from '../actions/CollectionItemActionMenu';
import { useCollectionItemActions } from '../actions/useCollectionItemActions';
import { PersonalSpacePageHeader } from '../kit/PersonalSpacePageHeader';
import { PersonalSpaceViewSkeleton } from '../kit/PersonalSpaceViewSkeleton';
import { CollectionItemsTable } from '../table/CollectionItemsTable';
import { CollectionLoadError } from './CollectionLoadError';
import { CollectionNotFound } from './CollectionNotFound';
import { EmptyCollection } from './EmptyCollection';
import { ItemCountBadge } from './ItemCountBadge';
import { NewCollectionItemMenu } from './NewCollectionItemMenu';

export function CollectionView({ collectionId }: { collectionId: string }) {
  const query = useCollectionData(collectionId);
  const { data: parents } = useCollectionParents(collectionId);
  const { data: tree } = useFileTree();
  // The file tree may know the name before the collection's query answers, or when it fails, so
  // title and error page can still show it.
  const name = query.data?.name ?? (tree && findFolder(tree, collectionId)?.name);
  usePageTitleUpdate(name ?? 'Collection');

  // Without parents, because they are still loading, failed or came back empty, the trail is built
  // from the collection alone.
  return (
    <Loaded
      query={query}
      loading={<PersonalSpaceViewSkeleton />}
      failure={(retry) => <CollectionLoadError place="collection" name={name} {...retry} />}
      empty={<CollectionNotFound place="collection" />}
    >
      {(collection) =>
        collection && (
          <Collection collection={collection} parents={parents?.length ? parents : [collection]} />
        )
      }
    </Loaded>
  );
}

type CollectionProps = {
  collection: CollectionFolder;
  /**
   * Only id and name are needed, so the collection itself can serve as the single entry.
   */
  parents: readonly { id: string; name: string }[];
};

function Collection({ collection, parents }: CollectionProps) {
  const { id, name } = collection;
  // Returns a function instead of a list, since the actions depend on the item they are asked for.
  const getActions = useCollectionItemActions('items');
  return (
    <CollectionItemsTable
      context="items"
      filter={buildProcedureFilterForView({ type: 'collection', collectionId: id })}
      kinds={COLLECTION_ITEM_TYPES}
      label={name}
      searchPlaceholder="Collection durchsuchen"
      empty={<EmptyCollection />}
      header={(count, isSelecting) => (
        <PersonalSpacePageHeader
          title={name}
          badge={<ItemCountBadge count={count} />}
          trail={buildCollectionBreadcrumbs(parents, 'collection')}
          actions={
            <>
              <NewCollectionItemMenu collectionId={id} hideFloating={isSelecting} />
              <CollectionItemActionMenu
                trigger="header"
                actions={getActions(collection)}
                label={`Mehr zu ${name}`}
                sheetTitle={name}
                sheetDescription="Collection"
              />
            </>
          }
        />
      )}
    />
  );
}
