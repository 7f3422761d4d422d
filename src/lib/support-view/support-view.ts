export const SUPPORT_VIEW_PATH = '/support-view';

/** How the staff's tool hands an account over, in the fragment of the page's address. */
export const SUPPORT_VIEW_PARAMS = { code: 'code', grant: 'grant' } as const;
