/*
 * Shows the top level of the personal space: the user's collections and whatever lies in none of
 * them. The view only configures the shared table, which does the loading and passes count and
 * selection state to the header.
 */
import { COLLECTION_ITEM_TYPES } from '@veltrana/shared/personal-space/records';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { buildProcedureFilterForView } from '@/lib/personal-space/queries';

import { PersonalSpacePageHeader } from '../kit/PersonalSpacePageHeader';
import { CollectionItemsTable } from '../table/CollectionItemsTable';
import { EmptyCollection } from './EmptyCollection';
import { ItemCountBadge } from './ItemCountBadge';
import { NewCollectionItemMenu } from './NewCollectionItemMenu';

export function RootView() {
  usePageTitleUpdate('Collections');
  // No trail is passed, so the header shows its fixed eyebrow instead. The null collectionId makes
  // new documents and folders start without a parent.
  return (
    <CollectionItemsTable
      context="items"
      filter={buildProcedureFilterForView({ type: 'root' })}
      kinds={COLLECTION_ITEM_TYPES}
      label="Hauptcollection"
      searchPlaceholder="Hauptcollection durchsuchen"
      empty={<EmptyCollection />}
      header={(count, isSelecting) => (
        <PersonalSpacePageHeader
          title="Hauptcollection"
          badge={<ItemCountBadge count={count} />}
          actions={<NewCollectionItemMenu collectionId={null} hideFloating={isSelecting} />}
        >
          Alles, was in keiner Collection liegt, und deine Collections.
        </PersonalSpacePageHeader>
      )}
    />
  );
}
