/*
 * Opens the dialog for emptying the trash, and counts the trash's top level to know whether there
 * is anything to empty.
 */
import { Trash2 } from 'lucide-react';

import { buildProcedureFilterForView, useCollectionItems } from '@/lib/personal-space/queries';
import { usePersonalSpaceSortBy } from '@/stores/personal-space/personalSpaceItemsSorting.store';

import { HeaderButton } from '../kit/HeaderButton';
import { useEmptyTrashDialog } from './useEmptyTrashDialog';

export function EmptyTrashButton() {
  const sortBy = usePersonalSpaceSortBy();
  const { isSuccess, totalCount = 0 } = useCollectionItems({
    filter: buildProcedureFilterForView({ type: 'trashRoot' }),
    sortBy,
  });
  const { openDialog } = useEmptyTrashDialog();
  // Disabled only once the count is known to be zero; while it loads or after a failure the button
  // stays usable.
  return (
    <HeaderButton icon={Trash2} disabled={isSuccess && totalCount === 0} onClick={openDialog}>
      Papierkorb leeren
    </HeaderButton>
  );
}
