/** A gap of a cloze text is a `span` with its number; several with one number are one gap. */
export const CLOZE_ATTRIBUTES = { INDEX: 'data-cloze-id', SELECTED: 'data-selected' } as const;
export const CLOZE_CLASSES = { BASE: 'cloze-container' } as const;
