/** What flashcards and comments may belong to. */
export const CONTENT_PIECE_TYPES = ['case', 'article', 'recentRulingCase'] as const;

/** The contents of the library. */
export const CONTENT_KINDS = ['case', 'article', 'recentRuling', 'methodSchool'] as const;

/** The same, as history and bookmarks name them. */
export const LIBRARY_HISTORY_ITEM_TYPES = CONTENT_KINDS.map((kind) =>
  kind === 'recentRuling' ? ('recentRulingCase' as const) : kind,
);
