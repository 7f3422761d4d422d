/** The areas and tasks of the first steps, in the order in which people see them. */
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
