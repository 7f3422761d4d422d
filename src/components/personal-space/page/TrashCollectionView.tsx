import { useNavigate } from '@tanstack/react-router';
import { COLLECTION_ITEM_TYPES, type CollectionItem } from '@veltrana/shared/personal-space/records';
import { FolderOpen, RotateCcw, Trash2 } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { buildCollectionBreadcrumbs, linkToView } from '@/lib/personal-space/breadcrumbs';
import { useRestoreCollectionItemsMutation } from '@/lib/personal-space/mutations';
import { buildProcedureFilterForView, useCollectionParents } from '@/lib/personal-space/queries';

import { CollectionItemActionMenu } from '../actions/CollectionItemActionMenu';
import { usePermanentlyDeleteCollectionItemsDialog } from '../actions/useDeleteDialogs';
import { HeaderButton } from '../kit/HeaderButton';
import { PersonalSpacePageHeader } from '../kit/PersonalSpacePageHeader';
import { PersonalSpaceViewSkeleton } from '../kit/PersonalSpaceViewSkeleton';
import { CollectionItemsTable } from '../table/CollectionItemsTable';
import { CollectionNotFound } from './CollectionNotFound';
import { ItemCountBadge } from './ItemCountBadge';
import { useEmptyTrashDialog } from './useEmptyTrashDialog';

export function TrashCollectionView({ collectionId }: { collectionId: string }) {
  const { data: parents, isPending } = useCollectionParents(collectionId, { includeDeleted: true });
  const collection = parents?.[0];
  usePageTitleUpdate(collection?.name ?? 'Papierkorb');

  if (isPending) return <PersonalSpaceViewSkeleton />;
  if (!collection) return <CollectionNotFound place="trashCollection" />;
  return (
    <CollectionItemsTable
      context="trash"
      filter={buildProcedureFilterForView({ type: 'trashCollection', collectionId })}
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
          trail={buildCollectionBreadcrumbs(parents, 'trashCollection')}
          actions={<TrashCollectionActions collection={collection} />}
        />
      )}
    />
  );
}

function TrashCollectionActions({ collection }: { collection: CollectionItem }) {
  const navigate = useNavigate();
  const { isPending, mutate: restore } = useRestoreCollectionItemsMutation({
    onSuccess: () => navigate(linkToView({ type: 'trashRoot' })),
  });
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
            onSelect: () => deleteForGood.openDialog({ items: [collection] }),
          },
        ]}
      />
    </>
  );
}
