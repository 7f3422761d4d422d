import type { QuestionFields } from './questionFields';

/** What a question is asked with, beside its subjects. */
export const sampleQuestion = {
  title: 'Wann verjährt der Anspruch?',
  text: '<p>Das kommt darauf an.</p>',
} satisfies Omit<QuestionFields, 'audience' | 'legalFieldId' | 'subfieldsIds' | 'topicsIds'>;
