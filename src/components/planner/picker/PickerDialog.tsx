import { Dialog, DialogBody, DialogContent, DialogIntro } from '@veltrana/design-system/dialog';
import { focusPanel } from '@veltrana/design-system/focus-return';
import { isTouchWithoutKeyboard } from '@veltrana/design-system/touchFocus';
import { type ReactNode, useState } from 'react';

import { useDataLossProtection } from '@/hooks/useDataLossProtection';
import { releaseBodyPointerEvents } from '@/stores/lernplanerUi.store';

import { useMenuFocusReturn } from '../frame/useMenuFocusReturn';
import { ConfirmDialog } from '../kit/ConfirmDialog';

type PickerDialogProps = {
  open: boolean;
  title: string;
  subtitle: string;
  /** Something is picked that closing would lose. */
  confirmDiscard: boolean;
  onClose: () => void;
  children: ReactNode;
};

/** The large window in which contents are picked. */
export function PickerDialog({
  open,
  title,
  subtitle,
  confirmDiscard,
  onClose,
  children,
}: PickerDialogProps) {
  const [isAsking, setIsAsking] = useState(false);
  const focusHandlers = useMenuFocusReturn();
  useDataLossProtection(open && confirmDiscard);

  function close() {
    releaseBodyPointerEvents();
    setIsAsking(false);
    onClose();
  }

  return (
    <>
      <Dialog open={open} onOpenChange={() => (confirmDiscard ? setIsAsking(true) : close())}>
        <DialogContent
          size="xl"
          flush
          className="h-[88svh] max-h-none max-md:h-[92dvh]"
          onEscapeKeyDown={clearSearchFirst}
          {...focusHandlers}
          onOpenAutoFocus={(event) => {
            focusHandlers.onOpenAutoFocus();
            if (isTouchWithoutKeyboard()) focusPanel(event); // or the search brings up the keys, over the list
          }}
        >
          <DialogIntro title={title}>{subtitle}</DialogIntro>
          <DialogBody flush className="border-subtle flex flex-col border-t lg:flex-row">
            {children}
          </DialogBody>
        </DialogContent>
      </Dialog>
      <ConfirmDialog
        open={open && isAsking}
        onOpenChange={setIsAsking}
        title="Auswahl verwerfen?"
        cancelLabel="Weiter auswählen"
        confirmLabel="Verwerfen"
        danger
        onConfirm={close}
      >
        Du hast schon Inhalte gewählt. Wenn du jetzt schließt, geht die Auswahl verloren.
      </ConfirmDialog>
    </>
  );
}

/** Escape empties a search, as everywhere; only then it is meant for the window. */
function clearSearchFirst(event: KeyboardEvent) {
  const { target } = event;
  if (target instanceof HTMLInputElement && target.type === 'search' && target.value) event.preventDefault();
}
