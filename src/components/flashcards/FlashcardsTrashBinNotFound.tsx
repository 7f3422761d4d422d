import { SearchX } from 'lucide-react';

import { FlashcardsEmpty } from './FlashcardsEmpty';

export function FlashcardsTrashBinNotFound() {
  return (
    <FlashcardsEmpty
      icon={<SearchX aria-hidden />}
      title="Seite nicht gefunden"
      description="Diese Seite gibt es im Papierkorb nicht."
    />
  );
}
