/** The hash of a link to the comments below a content. */
export const COMMENTS_ANCHOR = 'kommentare';
