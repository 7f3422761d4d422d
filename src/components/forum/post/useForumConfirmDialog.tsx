import { CustomAlertDialog } from '@veltrana/design-system/custom-alert-dialog';
import { returnFocus } from '@veltrana/design-system/focus-return';
import { useState } from 'react';

import { readOnAt } from '@/utils/readOnAt';

type ForumConfirmRequest = {
  title: string;
  description: string;
  actionLabel: string;
  /** Tells of its own failure. The dialog stays until it has ended. */
  onConfirm: () => Promise<unknown>;
  returnFocusTo?: HTMLElement | null;
  /** Gets the focus when that has gone with what was deleted. */
  placeAbove?: HTMLElement | null;
};

/** Asks before something is deleted. The screen shows `dialog` once. */
export function useForumConfirmDialog() {
  const [request, setRequest] = useState<ForumConfirmRequest | null>(null);
  const [isOpen, setIsOpen] = useState(false);

  return {
    confirm: (asked: ForumConfirmRequest) => {
      setRequest(asked);
      setIsOpen(true);
    },
    dialog: request && (
      <CustomAlertDialog
        open={isOpen}
        onOpenChange={setIsOpen}
        title={request.title}
        description={request.description}
        actions={[{ label: request.actionLabel, variant: 'destructive', onClick: request.onConfirm }]}
        onCloseAutoFocus={(event) => {
          const { placeAbove, returnFocusTo } = request;
          if (returnFocusTo?.isConnected || !placeAbove?.isConnected)
            return returnFocus(event, returnFocusTo);
          event.preventDefault();
          readOnAt(placeAbove);
        }}
      />
    ),
  };
}
