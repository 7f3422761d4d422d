/** Names the leave by which staff look at a customer's account in a browser tab. */
export const SUPPORT_VIEW_HEADER = 'x-veltrana-support-view';

/** Under this key a tab remembers that it shows a customer's account, for as long as it is open. */
export const SUPPORT_VIEW_STORAGE_KEY = 'veltrana:support-view';

/** Carries the challenge of the tab that will show the account to the staff's tool, which opened it. */
export const SUPPORT_VIEW_CHALLENGE_MESSAGE_TYPE = 'veltrana:support-view-challenge';
