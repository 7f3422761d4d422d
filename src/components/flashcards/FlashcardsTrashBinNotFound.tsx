import { Empty, EmptyDescription, EmptyHeader, EmptyMedia, EmptyTitle } from '@veltrana/design-system/empty';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { SearchX } from 'lucide-react';

export function FlashcardsTrashBinNotFound() {
  return (
    <Empty size="compact">
      <EmptyHeader>
        <EmptyMedia>
          <IconChip>
            <SearchX aria-hidden />
          </IconChip>
        </EmptyMedia>
        <EmptyTitle>Seite nicht gefunden</EmptyTitle>
        <EmptyDescription>Diese Seite gibt es im Papierkorb nicht.</EmptyDescription>
      </EmptyHeader>
    </Empty>
  );
}
