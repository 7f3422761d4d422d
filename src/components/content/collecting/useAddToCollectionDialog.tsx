import { Dialog, DialogBody, DialogContent, DialogIntro } from '@veltrana/design-system/dialog';
import { useState } from 'react';

import { awaitedPart } from '@/components/page/awaitedPart';
import { useLastDefined } from '@/hooks/useLastDefined';

import { ErrorBoundary } from '../../errors/ErrorBoundary';
import { type ErrorFallbackProps, WidgetErrorFallback } from '../../errors/WidgetErrorFallback';
import type { CollectablePiece } from './AddToCollectionForm';
import { LoadingCollections } from './LoadingCollections';

const AddToCollectionForm = awaitedPart(
  () => import('./AddToCollectionForm').then(({ AddToCollectionForm: form }) => form),
  LoadingCollections,
);

/**
 * Puts links to a case or article into folders of the personal space.
 *
 * @example
 * const addToCollection = useAddToCollectionDialog();
 * <Button onClick={() => addToCollection.open({ id, title, type: 'case' })}>Zu Collection hinzufügen</Button>
 * {addToCollection.dialog}
 */
export function useAddToCollectionDialog() {
  const [piece, setPiece] = useState<CollectablePiece>();
  const shown = useLastDefined(piece); // while it fades
  // A late answer leaves alone what was opened meanwhile.
  const close = () => setPiece((open) => (open === shown ? undefined : open));

  const dialog = shown && (
    <Dialog open={piece !== undefined} onOpenChange={(isOpen) => !isOpen && close()}>
      <DialogContent size="sm">
        <DialogIntro title="Zu Collection hinzufügen">Wähle die Collections für „{shown.title}“.</DialogIntro>
        <ErrorBoundary name="add-to-collection" fallback={FailedForm}>
          <AddToCollectionForm key={shown.id} piece={shown} onClose={close} />
        </ErrorBoundary>
      </DialogContent>
    </Dialog>
  );
  return { dialog, open: setPiece };
}

function FailedForm(props: ErrorFallbackProps) {
  return (
    <DialogBody>
      <WidgetErrorFallback {...props} />
    </DialogBody>
  );
}
