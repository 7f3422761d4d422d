/** The controls that the first steps point at. Several may share an anchor: the hint takes the first in sight. */
export type FirstStepsHintAnchor =
  | 'article-read'
  | 'case-edit-solution'
  | 'case-editor'
  | 'case-ki-lektor-tab'
  | 'case-solve'
  | 'case-start'
  | 'collection-add'
  | 'collection-open'
  | 'collections-new'
  | 'detail-bookmark'
  | 'document-save'
  | 'flashcard-ai-save'
  | 'flashcard-create'
  | 'flashcard-review-start'
  | 'flashcard-set-add-card'
  | 'flashcard-set-create'
  | 'flashcard-set-open'
  | 'forum-ask'
  | 'forum-question'
  | 'forum-question-bookmark'
  | 'learning-path-next-piece'
  | 'learning-path-start'
  | 'learning-path-test';

type MaybeAnchor = FirstStepsHintAnchor | false | null | undefined | '';

/**
 * Marks a control for the first steps.
 *
 * @example <Button {...firstStepsHint(['collections-new', isCollection && 'collection-add'])}>Neu</Button>
 */
export function firstStepsHint(anchors: MaybeAnchor | readonly MaybeAnchor[], isEnabled = true) {
  const present = [anchors].flat().filter(Boolean);
  return isEnabled && present.length > 0 ? { 'data-first-steps-hint': present.join(' ') } : {};
}

export const buildFirstStepsHintSelector = (anchor: FirstStepsHintAnchor) =>
  `[data-first-steps-hint~="${anchor}"]`;
