import type { CollectionItem } from '@veltrana/shared/personal-space/records';

import { createUserStore } from '../userStore';

type NewItem = { itemType: 'document' | 'folder'; parentId: string | null };

export type NameDialogState =
  | { state: 'closed' }
  | { state: 'create'; item: NewItem }
  | { state: 'rename'; item: CollectionItem };

type NameDialog = {
  dialogState: NameDialogState;
  actions: {
    openCreateDialog: (item: NewItem) => void;
    openRenameDialog: (item: CollectionItem) => void;
    closeDialog: () => void;
  };
};

/** Names what is new in the personal space, and renames what is there. Every screen opens it by this store. */
export const useCollectionItemNameDialogStore = createUserStore<NameDialog>((set) => ({
  dialogState: { state: 'closed' },
  actions: {
    openCreateDialog: (item) => set({ dialogState: { state: 'create', item } }),
    openRenameDialog: (item) => set({ dialogState: { state: 'rename', item } }),
    closeDialog: () => set({ dialogState: { state: 'closed' } }),
  },
}));

export const useNameDialogState = () => useCollectionItemNameDialogStore(({ dialogState }) => dialogState);
export const useNameDialogActions = () => useCollectionItemNameDialogStore(({ actions }) => actions);

/** For the desktop's menu, which takes the dialog from nobody. */
export const openCreateDocumentDialog = () => openCreateDialogUnlessOpen('document');
export const openCreateFolderDialog = () => openCreateDialogUnlessOpen('folder');

function openCreateDialogUnlessOpen(itemType: NewItem['itemType']) {
  const { actions, dialogState } = useCollectionItemNameDialogStore.getState();
  if (dialogState.state === 'closed') actions.openCreateDialog({ itemType, parentId: null });
}
