/*
 * Renders the top level of the trash by handing CollectionItemsTable the trash filter, the item
 * kinds to choose from and the German texts. The table owns the query, the search and the
 * selection; this component supplies what is particular to the trash.
 */
import { COLLECTION_ITEM_TYPES } from '@veltrana/shared/personal-space/records';
import { Trash2 } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { buildProcedureFilterForView } from '@/lib/personal-space/queries';

import { PersonalSpacePageHeader } from '../kit/PersonalSpacePageHeader';
import { CollectionItemsTable } from '../table/CollectionItemsTable';
import { EmptyTrashButton } from './EmptyTrashButton';
import { ItemCountBadge } from './ItemCountBadge';

export function TrashRootView() {
  usePageTitleUpdate('Papierkorb');
  // The header is a function because the count comes from the query inside the table. It ignores
  // the table's second argument, so title and EmptyTrashButton stay as they are while items are
  // being selected.
  return (
    <CollectionItemsTable
      context="trash"
      filter={buildProcedureFilterForView({ type: 'trashRoot' })}
      kinds={COLLECTION_ITEM_TYPES}
      label="Papierkorb"
      searchPlaceholder="Papierkorb durchsuchen"
      empty={
        <PageEmpty compact icon={<Trash2 />} title="Der Papierkorb ist leer">
          Was du löschst, landet hier. Von hier stellst du es wieder her oder löschst es endgültig.
        </PageEmpty>
      }
      header={(count) => (
        <PersonalSpacePageHeader
          title="Papierkorb"
          badge={<ItemCountBadge count={count} />}
          actions={<EmptyTrashButton />}
        >
          Gelöschtes bleibt hier, bis du es endgültig löschst.
        </PersonalSpacePageHeader>
      )}
    />
  );
}
