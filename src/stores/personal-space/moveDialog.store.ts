import type { CollectionItem } from '@veltrana/shared/personal-space/records';

import { createUserStore } from '../userStore';

export type MoveRequest = { onSuccess?: () => void } & (
  | { mode: 'single'; item: CollectionItem }
  | { mode: 'batch'; items: readonly CollectionItem[] }
);

type MoveDialog = {
  dialogState: { state: 'closed' } | ({ state: 'open' } & MoveRequest);
  openDialog: (request: MoveRequest) => void;
  closeDialog: () => void;
};

/** What is about to move to another folder. */
export const useMoveCollectionItemsDialogStore = createUserStore<MoveDialog>((set) => ({
  dialogState: { state: 'closed' },
  openDialog: (request) => set({ dialogState: { state: 'open', ...request } }),
  closeDialog: () => set({ dialogState: { state: 'closed' } }),
}));
