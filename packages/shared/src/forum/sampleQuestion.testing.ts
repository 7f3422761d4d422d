import type { QuestionBasics } from './askQuestion';

/** What each question is asked with, whomever it is for. */
export const sampleQuestion = {
  title: 'Wann verjährt der Anspruch?',
  text: '<p>Das kommt darauf an.</p>',
} satisfies Required<Omit<QuestionBasics, 'audience'>>;
