/** Names the leave by which staff look at a customer's account in a browser tab. */
export const SUPPORT_VIEW_HEADER = 'x-veltrana-support-view';
