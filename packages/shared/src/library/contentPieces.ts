/** What flashcards and comments may belong to. */
export const CONTENT_PIECE_TYPES = ['case', 'article', 'recentRulingCase'] as const;

/** The contents of the library as history and bookmarks name them. */
export const LIBRARY_HISTORY_ITEM_TYPES = ['case', 'article', 'recentRulingCase', 'methodSchool'] as const;
