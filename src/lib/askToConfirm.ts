import { useConfirmDialogStore } from '@veltrana/design-system/confirm-dialog.store';

import { onClearUserData } from './userData';

export type Question = { title: string; description: string; confirm: string; cancel?: string };

/** For whoever leaves a form in which something was entered. */
export function discardQuestion(description = 'Was du hier eingegeben hast, geht verloren.'): Question {
  return { title: 'Änderungen verwerfen?', description, cancel: 'Weiter bearbeiten', confirm: 'Verwerfen' };
}

// Whoever signs in next doesn't answer for the last one.
onClearUserData(() => useConfirmDialogStore.getState().actions.closeDialog());

/** Asks before something is lost. True: they want it all the same. */
export function askToConfirm({ title, description, confirm, cancel }: Question) {
  const { getState, subscribe } = useConfirmDialogStore;

  return new Promise<boolean>((resolve) => {
    const confirmButton = { title: confirm, variant: 'danger', onConfirm: () => resolve(true) } as const;
    getState().actions.openDialog({
      title,
      description,
      confirmButton,
      cancelButton: { title: cancel },
    });
    const unsubscribe = subscribe(({ dialogState }) => {
      if (dialogState.state === 'open' && dialogState.confirmButton === confirmButton) return;
      unsubscribe();
      resolve(false); // unless it was confirmed before it closed
    });
  });
}
