import { SUPPORT_VIEW_STORAGE_KEY } from '@veltrana/shared/support-view';
import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';

import { tabStorage } from '../webStorage';
import { SUPPORT_VIEW_PATH } from './support-view';

type SupportViewState = {
  codeVerifier: string | null; // made by this tab to prove that the hand-over is its own
  grantId: string | null; // while staff look at a customer's account in this tab
};

const NO_SUPPORT_VIEW: SupportViewState = { codeVerifier: null, grantId: null };

/** Outlives page loads, because the hand-over spans three of them, and never reaches another tab. */
const useSupportViewStore = create<SupportViewState>()(
  persist(() => NO_SUPPORT_VIEW, {
    name: SUPPORT_VIEW_STORAGE_KEY,
    storage: createJSONStorage(() => tabStorage),
  }),
);

export const supportViewActions = {
  begin: (codeVerifier: string) => useSupportViewStore.setState({ codeVerifier }),
  activate: (grantId: string) => useSupportViewStore.setState({ grantId }),
  clear: () => useSupportViewStore.setState(NO_SUPPORT_VIEW),
};

export function getSupportViewGrantId() {
  return useSupportViewStore.getState().grantId;
}

export function getSupportViewCodeVerifier() {
  return useSupportViewStore.getState().codeVerifier;
}

export function useIsSupportView() {
  return useSupportViewStore(({ grantId }) => grantId !== null);
}

/** Whether this tab shows a customer's account to staff, or is about to. */
export function isSupportViewTab() {
  if (typeof window === 'undefined') return false;
  return getSupportViewGrantId() !== null || window.location.pathname.startsWith(SUPPORT_VIEW_PATH);
}
