/*
 * Tells the visitor that the address leads to no page within the trash bin.
 */
import { SearchX } from 'lucide-react';

import { PageEmpty } from '../page/PageEmpty';

export function FlashcardsTrashBinNotFound() {
  return (
    <PageEmpty icon={<SearchX />} title="Seite nicht gefunden">
      Diese Seite gibt es im Papierkorb nicht.
    </PageEmpty>
  );
}
