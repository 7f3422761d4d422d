/** What flashcards and comments may belong to. */
export const CONTENT_PIECE_TYPES = ['case', 'article', 'recentRulingCase'] as const;
