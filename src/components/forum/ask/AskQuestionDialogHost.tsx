import { useEffect } from 'react';

import { useForumOverview } from '@/lib/forum/queries';
import {
  restoreAskQuestionFocus,
  useAskQuestionDialogActions,
  useAskQuestionDialogOpen,
  useAskQuestionDialogRequest,
  useAskQuestionDialogSession,
  useAskQuestionDialogStore,
} from '@/stores/askQuestionDialog.store';

import { AskQuestionDialog } from './AskQuestionDialog';

/** Shows the dialog that the store tells of, on every page of the forum. */
export function AskQuestionDialogHost() {
  const isOpen = useAskQuestionDialogOpen();
  const request = useAskQuestionDialogRequest();
  const session = useAskQuestionDialogSession();
  const { closeDialog } = useAskQuestionDialogActions();
  const { data: overview } = useForumOverview();

  useEffect(() => closeDialog, [closeDialog]);
  if (!request) return null;

  /** A question that is posted late must not close the dialog in which somebody writes the next. */
  function closeThisOne() {
    if (useAskQuestionDialogStore.getState().session === session) closeDialog();
  }

  return (
    <AskQuestionDialog
      key={session}
      isOpen={isOpen}
      onClose={closeThisOne}
      onCloseAutoFocus={restoreAskQuestionFocus}
      request={request}
      university={overview?.viewer.university ?? null}
    />
  );
}
