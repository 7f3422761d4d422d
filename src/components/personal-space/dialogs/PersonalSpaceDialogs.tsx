import { useConfirmDialogStore } from '@veltrana/design-system/confirm-dialog.store';
import { useEffect } from 'react';

import { MenuIntentConsumer } from '@/components/app-shell/keepers/MenuIntentConsumer';
import { useFileViewerStore } from '@/stores/personal-space/fileViewer.store';
import { useLinkPickerStore } from '@/stores/personal-space/linkPicker.store';
import { useMoveCollectionItemsDialogStore } from '@/stores/personal-space/moveDialog.store';
import {
  openCreateDocumentDialog,
  openCreateFolderDialog,
  useCollectionItemNameDialogStore,
} from '@/stores/personal-space/nameDialog.store';

import { CollectionItemNameDialog } from './CollectionItemNameDialog';
import { ContentLinkPickerDialog } from './ContentLinkPickerDialog';
import { FileUploadDialog } from './FileUploadDialog';
import { FileViewerDialog } from './FileViewerDialog';
import { MoveCollectionItemsDialog } from './MoveCollectionItemsDialog';

type PersonalSpaceDialogsProps = {
  /** Where new files and links go; null for the top level. */
  collectionId: string | null;
  /** The desktop's menu leads there first: what opened on the way would close with the page that is left. */
  isMenuTarget?: boolean;
};

/** Once on each page of the personal space, whose parts open the dialogs through their stores. */
export function PersonalSpaceDialogs({ collectionId, isMenuTarget = false }: PersonalSpaceDialogsProps) {
  useEffect(() => closeAll, []);
  return (
    <>
      <FileUploadDialog collectionId={collectionId} />
      <CollectionItemNameDialog />
      {isMenuTarget && (
        <>
          <MenuIntentConsumer intent="document" onIntent={openCreateDocumentDialog} />
          <MenuIntentConsumer intent="folder" onIntent={openCreateFolderDialog} />
        </>
      )}
      <MoveCollectionItemsDialog />
      <ContentLinkPickerDialog collectionId={collectionId} />
      <FileViewerDialog />
    </>
  );
}

/** What was left open would come up again on the next visit, about something that may be gone. */
function closeAll() {
  useCollectionItemNameDialogStore.getState().actions.closeDialog();
  useMoveCollectionItemsDialogStore.getState().closeDialog();
  useLinkPickerStore.getState().close();
  useFileViewerStore.getState().actions.closeFileViewer();
  useConfirmDialogStore.getState().actions.closeDialog();
}
