export const FEEDBACK_RATINGS = ['good', 'bad'] as const;
export const LLM_FEEDBACK_PROCESSING_STATUSES = ['processing', 'completed', 'failed'] as const;
/** What a rating of an evaluated solution refers to. */
export const FEEDBACK_TARGETS = ['overall', 'rating', 'segment', 'comment', 'missingStep'] as const;
