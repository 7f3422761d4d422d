import { askQuestionSchema } from '@veltrana/shared/forum/askQuestion';
import { questionFieldsOf } from '@veltrana/shared/forum/questionFields';

import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';

import { forumKeys, type ForumNotFoundTarget, invalidateAfterNotFound, questionListKeys } from './cache';

const { bookmarks, forum, notifications } = api;

// ————— Questions —————

export const usePostQuestion = createMutation(forum.postQuestion, {
  toast: {
    mode: 'progress',
    loading: 'Frage wird veröffentlicht...',
    success: 'Frage erfolgreich veröffentlicht',
    errorTitle: 'Fehler beim Veröffentlichen',
  },
  // Whoever found nothing and asks sees the question among the hits.
  invalidateQueries: [forumKeys.searchHits, forumKeys.questions, forumKeys.overview],
});

export const useUpdateQuestion = createMutation(forum.updateQuestion, {
  toast: { mode: 'error-only', errorTitle: 'Fehler beim Aktualisieren der Frage' },
  shows: (_done, { id, updatedValues }) => [
    forum.pathKey(),
    [id],
    questionFieldsOf(askQuestionSchema.parse(updatedValues)),
  ],
  invalidateQueries: [forumKeys.question, forumKeys.searchHits, forumKeys.questions, forumKeys.overview],
});

export const useDeleteQuestion = createMutation(forum.deleteQuestion, {
  toast: {
    mode: 'progress',
    loading: 'Frage wird gelöscht...',
    success: 'Frage erfolgreich gelöscht',
    errorTitle: 'Frage konnte nicht gelöscht werden',
  },
  deletes: (_done, { questionId }) => [questionId],
  shows: (_done, { questionId }) => [forumKeys.questions, [questionId], null],
  invalidateQueries: [
    ...questionListKeys,
    forumKeys.overview,
    bookmarks.getAllBookmarks.pathKey(),
    notifications.pathKey(),
  ],
});

// ————— Answers —————

/** An answer changes its question and every list that shows it. */
const WITH_ANSWERS = [forumKeys.answers, forumKeys.question, forumKeys.questions, forumKeys.overview];

export const usePostAnswer = createMutation(forum.postAnswer, {
  toast: {
    mode: 'progress',
    loading: 'Antwort wird veröffentlicht...',
    success: 'Antwort erfolgreich veröffentlicht',
    errorTitle: 'Fehler beim Veröffentlichen',
  },
  invalidateQueries: WITH_ANSWERS,
  ...forumNotFoundHandling(({ parent }) =>
    parent.parentType === 'question'
      ? { type: 'question', questionId: parent.questionId }
      : { type: 'answer' },
  ),
});

export const useUpdateAnswer = createMutation(forum.updateAnswer, {
  toast: { mode: 'error-only', errorTitle: 'Da ist leider etwas schiefgelaufen...' },
  shows: (_done, { answerId, text }) => [forumKeys.answers, [answerId], { text }],
  invalidateQueries: [forumKeys.answers],
  ...forumNotFoundHandling(() => ({ type: 'answer' })),
});

export const useDeleteAnswer = createMutation(forum.deleteAnswer, {
  toast: {
    mode: 'progress',
    loading: 'Antwort wird gelöscht...',
    success: 'Antwort erfolgreich gelöscht',
    errorTitle: 'Da ist leider etwas schiefgelaufen...',
  },
  deletes: (_done, { answerId }) => [answerId],
  shows: (_done, { answerId }) => [forumKeys.answers, [answerId], null],
  invalidateQueries: [...WITH_ANSWERS, notifications.pathKey()],
  ...forumNotFoundHandling(() => ({ type: 'answer' })),
});

// ————— Upvotes: `optimisticUpvoteOptions` shows them at once, so nothing is asked for anew —————

const questionUpvote = {
  toast: { mode: 'error-only', errorTitle: 'Da ist leider etwas schief gelaufen' },
  invalidateQueries: [],
  ...forumNotFoundHandling(({ questionId }: { questionId: string }) => ({ type: 'question', questionId })),
} as const;
export const useUpvoteQuestion = createMutation(forum.upvoteQuestion, questionUpvote);
export const useRemoveQuestionUpvote = createMutation(forum.removeQuestionUpvote, questionUpvote);

const answerUpvote = { ...questionUpvote, ...forumNotFoundHandling(() => ({ type: 'answer' })) } as const;
export const useUpvoteAnswer = createMutation(forum.upvoteAnswer, answerUpvote);
export const useRemoveAnswerUpvote = createMutation(forum.removeAnswerUpvote, answerUpvote);

// ————— Posts that are gone —————

const FORUM_NOT_FOUND_MESSAGES = {
  answer: {
    title: 'Diese Antwort gibt es nicht mehr',
    text: 'Sie oder ihre Frage wurde inzwischen gelöscht.',
  },
  question: {
    title: 'Diese Frage gibt es nicht mehr',
    text: 'Sie wurde gelöscht oder ist für dich nicht mehr sichtbar.',
  },
};

/** Says what is gone, and asks anew for what still shows it. So it does after a write that may be done all the same. */
function forumNotFoundHandling<Input>(targetOf: (input: Input) => ForumNotFoundTarget) {
  return {
    errorToast: (error: Error, input: Input) =>
      hasClientErrorIdentifier(error, 'not-found')
        ? FORUM_NOT_FOUND_MESSAGES[targetOf(input).type]
        : undefined,
    outdatedByFailure: (input: Input) => invalidateAfterNotFound(targetOf(input)),
  };
}
