/** What flashcards and comments may belong to. */
export const CONTENT_PIECE_TYPES = ['case', 'article', 'recentRulingCase'] as const;

/** The contents of the library. */
export const CONTENT_KINDS = ['case', 'article', 'recentRuling', 'methodSchool'] as const;

/** The same, as history and bookmarks name them. */
export const LIBRARY_HISTORY_ITEM_TYPES = CONTENT_KINDS.map((kind) =>
  kind === 'recentRuling' ? ('recentRulingCase' as const) : kind,
);

/** The contents that the CMS keeps as its rulings. */
export const RULING_KINDS = CONTENT_KINDS.filter((kind) => kind !== 'article' && kind !== 'case');
export type RulingKind = (typeof RULING_KINDS)[number];

/** Rulings name their kind by their `type`, but for those of current law. */
export function rulingKind({ type }: { type?: string | null }): RulingKind {
  return RULING_KINDS.find((kind) => kind === type) ?? 'recentRuling';
}
