/** Values that several areas and the backend share, in the order in which people see them. */
export const GENDERS = ['male', 'female', 'diverse'] as const;

export const CASE_PROGRESS_STATES = [
  'not-started',
  'completing-tests',
  'solving-case',
  'completed',
  'completed-solution-skipped',
] as const;
export const GAME_PROGRESS_STATES = ['not-started', 'completed'] as const;

export const FIRST_STEPS_SECTION_IDS = [
  'library',
  'flashcards',
  'learning_paths',
  'forum',
  'personal_space',
] as const;
export type FirstStepsSectionId = (typeof FIRST_STEPS_SECTION_IDS)[number];

export const FIRST_STEPS_TASK_IDS = [
  'add-favorite',
  'read-first-article',
  'solve-first-case',
  'use-ki-lektor',
  'create-first-flashcard',
  'create-first-ai-flashcards',
  'complete-first-flashcard-review',
  'fill-first-flashcard-set',
  'start-first-learning-path',
  'complete-first-learning-path-test',
  'bookmark-first-forum-question',
  'ask-first-forum-question',
  'add-first-own-material',
  'fill-first-collection',
] as const;
export type FirstStepsTaskId = (typeof FIRST_STEPS_TASK_IDS)[number];

export const FIRST_STEPS_TASK_SECTIONS: Readonly<Record<FirstStepsTaskId, FirstStepsSectionId>> = {
  'add-favorite': 'library',
  'read-first-article': 'library',
  'solve-first-case': 'library',
  'use-ki-lektor': 'library',
  'create-first-flashcard': 'flashcards',
  'create-first-ai-flashcards': 'flashcards',
  'complete-first-flashcard-review': 'flashcards',
  'fill-first-flashcard-set': 'flashcards',
  'start-first-learning-path': 'learning_paths',
  'complete-first-learning-path-test': 'learning_paths',
  'bookmark-first-forum-question': 'forum',
  'ask-first-forum-question': 'forum',
  'add-first-own-material': 'personal_space',
  'fill-first-collection': 'personal_space',
};

export const CONTENT_PIECE_TYPES = ['case', 'article', 'recentRulingCase'] as const;
export const FORUM_AUDIENCES = ['legal_field', 'university'] as const;

export { PLANNER_CONTENT_KINDS, PLANNER_UNITS } from '@veltrana/shared/planner/records';

export const FEEDBACK_RATINGS = ['good', 'bad'] as const;
export const LLM_FEEDBACK_PROCESSING_STATUSES = ['processing', 'completed', 'failed'] as const;
/** What a rating of an evaluated solution refers to. */
export const FEEDBACK_TARGETS = ['overall', 'rating', 'segment', 'comment', 'missingStep'] as const;

export const IMAGE_FILE_EXTENSIONS = ['jpg', 'jpeg', 'png'] as const;
export const IMAGE_MIME_TYPES = ['image/jpeg', 'image/png'] as const;
