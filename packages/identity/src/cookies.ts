/** Where the browser keeps the anonymous identity, and for how long. */
export const IDENTITY_VISITOR_COOKIE = 'veltrana_anonymous_visitor_id';
export const IDENTITY_SESSION_COOKIE = 'veltrana_anonymous_session_id';
export const IDENTITY_SESSION_LAST_SEEN_COOKIE = 'veltrana_anonymous_session_last_seen';

export const IDENTITY_VISITOR_COOKIE_MAX_AGE_SECONDS = 90 * 24 * 60 * 60;
export const IDENTITY_SESSION_COOKIE_MAX_AGE_SECONDS = 30 * 60;
