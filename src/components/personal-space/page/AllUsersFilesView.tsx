/*
 * Lists documents and files across the user's collections in one table, leaving folders and links
 * out through kinds. The table hands its count and selection state back to the header function,
 * which feeds the badge and hides the floating button while items are being chosen.
 */
import { Files } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { buildProcedureFilterForView } from '@/lib/personal-space/queries';

import { PersonalSpacePageHeader } from '../kit/PersonalSpacePageHeader';
import { CollectionItemsTable } from '../table/CollectionItemsTable';
import { ItemCountBadge } from './ItemCountBadge';
import { NewCollectionItemMenu } from './NewCollectionItemMenu';
import { UploadFilesButton } from './UploadFilesButton';

export function AllUsersFilesView() {
  usePageTitleUpdate('Deine Dateien');
  // The list belongs to no single collection, so a document created here gets null as its parent
  // and lands on the top level.
  return (
    <CollectionItemsTable
      context="items"
      filter={buildProcedureFilterForView({ type: 'allUsersFiles' })}
      kinds={['document', 'file']}
      label="Deine Dateien"
      searchPlaceholder="Dateien durchsuchen"
      empty={
        <PageEmpty compact icon={<Files />} title="Noch keine Dateien" actions={<UploadFilesButton />}>
          Du hast noch keine Dateien hochgeladen und keine Dokumente geschrieben.
        </PageEmpty>
      }
      header={(count, isSelecting) => (
        <PersonalSpacePageHeader
          title="Deine Dateien"
          badge={<ItemCountBadge count={count} />}
          actions={<NewCollectionItemMenu filesOnly collectionId={null} hideFloating={isSelecting} />}
        >
          Alle Dateien und Dokumente aus deinen Collections an einem Ort.
        </PersonalSpacePageHeader>
      )}
    />
  );
}
