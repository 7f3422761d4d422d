/*
 * Shows a collection that lies in the trash, with restoring and permanent deletion as its actions.
 * The chain of parents, deleted ones included, is compared with the tree of living folders to tell
 * whether the collection is really trashed. Depending on that, the page shows the trashed
 * contents, sends the user on to the collection's normal page, or says that it wasn't found.
 * Restoring from here leads back to the root of the trash.
 */
import { useRouter } from '@tanstack/react-router';
import { COLLECTION_ITEM_TYPES, type CollectionItem } from '@veltrana/shared/personal-space/records';
import { FolderOpen, RotateCcw, Trash2 } from 'lucide-react';
import { useEffect } from 'react';

import { Loaded } from '@/components/page/Loaded';
import { PageEmpty } from '@/components/page/PageEmpty';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { allOf } from '@/lib/api/loadable';
import {
  buildCollectionBreadcrumbs,
  type CollectionCrumb,
  linkToCollection,
} from '@/lib/personal-space/breadcrumbs';
import { isInTree } from '@/lib/personal-space/folderTree';
import { useRestoreCollectionItemsMutation } from '@/lib/personal-space/mutations';
import { buildProcedureFilterForView, useCollectionParents, useFileTree } from '@/lib/personal-space/queries';

import { CollectionItemActionMenu } from '../actions/CollectionItemActionMenu';
import { usePermanentlyDeleteCollectionItemsDialog } from '../actions/useDeleteDialogs';
import { useLeaveCollection } from '../actions/useLeaveCollection';
import { HeaderButton } from '../kit/HeaderButton';
import { PersonalSpacePageHeader } from '../kit/PersonalSpacePageHeader';
import { PersonalSpaceViewSkeleton } from '../kit/PersonalSpaceViewSkeleton';
import { CollectionItemsTable } from '../table/CollectionItemsTable';
import { CollectionLoadError } from './CollectionLoadError';
import { CollectionNotFound } from './CollectionNotFound';
import { ItemCountBadge } from './ItemCountBadge';
import { useEmptyTrashDialog } from './useEmptyTrashDialog';

export function TrashCollectionView({ collectionId }: { collectionId: string }) {
  // The chain begins with the collection itself and goes on with its parents. Without
  // includeDeleted, the trashed ones would be missing from it.
  const parents = useCollectionParents(collectionId, { includeDeleted: true });
  // Both answers are needed before anything is decided: the chain alone doesn't tell which of its
  // folders are still living.
  const query = allOf(parents, useFileTree());
  usePageTitleUpdate(parents.data?.[0]?.name ?? 'Papierkorb');

  return (
    <Loaded
      query={query}
      loading={<PersonalSpaceViewSkeleton />}
      failure={(retry) => (
        <CollectionLoadError place="trashCollection" name={parents.data?.[0]?.name} {...retry} />
      )}
    >
      {([chain, living]) => {
        const [collection] = chain;
        // An empty chain means that there is no such collection, not even in the trash.
        if (!collection) return <CollectionNotFound place="trashCollection" />;
        // What was thrown away may have lain in a folder that wasn't. There, nothing may be deleted for good.
        const trashed = chain.filter(({ id }) => !isInTree(living, id));
        // Filtering keeps the same objects, so includes can compare by identity. For a chain of A
        // in B in C with only C living, trashed is A and B: A is shown and C is left out of the
        // trail. If A itself is living, it doesn't belong here.
        if (!trashed.includes(collection)) {
          return <LivingCollection collectionId={collectionId} />;
        }
        return (
          <TrashCollection
            collection={collection}
            trail={buildCollectionBreadcrumbs(trashed, 'trashCollection')}
          />
        );
      }}
    </Loaded>
  );
}

/** Leads to its own page, unless somebody has just restored it and is on their way back to the trash. */
function LivingCollection({ collectionId }: { collectionId: string }) {
  const router = useRouter();
  useEffect(() => {
    // Read inside the effect to get the newest address, including one that a navigation under way
    // is heading for. If that is no longer this trash page, redirecting would override where the
    // user is going.
    const { view } = router.latestLocation.search;
    if (view?.type !== 'trashCollection' || view.collectionId !== collectionId) return;
    // Replaces the history entry; otherwise going back would land on the trash address and be
    // redirected again.
    void router.navigate({ ...linkToCollection(collectionId), replace: true });
  }, [router, collectionId]);
  // Stays up until the navigation has gone through, so no actions for trashed items appear on a
  // living collection.
  return <PersonalSpaceViewSkeleton />;
}

type TrashCollectionProps = { collection: CollectionItem; trail: readonly CollectionCrumb[] };

/**
 * Its header ignores the selection state, since nothing floats over this list that would have to
 * give way.
 */
function TrashCollection({ collection, trail }: TrashCollectionProps) {
  return (
    <CollectionItemsTable
      context="trash"
      filter={buildProcedureFilterForView({ type: 'trashCollection', collectionId: collection.id })}
      kinds={COLLECTION_ITEM_TYPES}
      label={collection.name}
      searchPlaceholder="Collection durchsuchen"
      empty={
        <PageEmpty compact icon={<FolderOpen />} title="Diese Collection ist leer">
          In dieser Collection liegt nichts.
        </PageEmpty>
      }
      header={(count) => (
        <PersonalSpacePageHeader
          title={collection.name}
          badge={<ItemCountBadge count={count} />}
          trail={trail}
          actions={<TrashCollectionActions collection={collection} />}
        />
      )}
    />
  );
}

function TrashCollectionActions({ collection }: { collection: CollectionItem }) {
  const leaveCollection = useLeaveCollection();
  // After a restore the collection is no longer in the trash, so the page is left only on success;
  // a failure keeps the user here. The button shows as loading in the meantime.
  const { isPending, mutate: restore } = useRestoreCollectionItemsMutation({
    onSuccess: ({ restoredItems }) => leaveCollection({ type: 'trashRoot' }, restoredItems),
  });
  // Emptying covers the whole trash and so removes the collection on show too, which is why it has
  // to lead away from this page.
  const emptyTrash = useEmptyTrashDialog({ navigateToTrashRootOnSuccess: true });
  const deleteForGood = usePermanentlyDeleteCollectionItemsDialog();

  return (
    <>
      <HeaderButton icon={RotateCcw} loading={isPending} onClick={() => restore({ ids: [collection.id] })}>
        Wiederherstellen
      </HeaderButton>
      <CollectionItemActionMenu
        trigger="header"
        label={`Mehr zu ${collection.name}`}
        sheetTitle={collection.name}
        sheetDescription="Collection im Papierkorb"
        actions={[
          { id: 'empty-trash', label: 'Papierkorb leeren', icon: Trash2, onSelect: emptyTrash.openDialog },
          {
            id: 'delete-permanently',
            label: 'Endgültig löschen',
            icon: Trash2,
            destructive: true,
            separated: true,
            // Concerns this collection alone, unlike the entry above it, which empties the entire
            // trash.
            onSelect: () => deleteForGood.openDialog({ items: [collection] }),
          },
        ]}
      />
    </>
  );
}
