import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogContent, DialogFooter, DialogIntro } from '@veltrana/design-system/dialog';

import { focusAfterAppTour } from './focusAfterAppTour';

type AppTourEndConfirmDialogProps = { onLater: () => void; onNever: () => void; onReturn: () => void };

/** Nobody loses their first tour by a slip. */
export function AppTourEndConfirmDialog({ onLater, onNever, onReturn }: AppTourEndConfirmDialogProps) {
  return (
    <Dialog open onOpenChange={onReturn}>
      <DialogContent size="sm" onCloseAutoFocus={focusAfterAppTour}>
        <DialogIntro title="Tour beenden?">
          Du kannst die Tour jederzeit über „Einführungstour“ im Menü neu starten.
        </DialogIntro>
        <DialogFooter>
          <Button variant="secondary" onClick={onLater}>
            Später
          </Button>
          <Button onClick={onNever}>Nicht mehr anzeigen</Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
