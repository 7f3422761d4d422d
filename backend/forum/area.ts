/*
 * Joins the forum to the backend: its tables, sample data, happenings, search and procedures. The
 * procedures share a middleware that adds the viewer to the context, and the helpers from posts
 * use that viewer to decide what may be read or written. A mutation first fetches the post and
 * refuses what is not allowed, then writes, and only then counts steps or badges. Where a delete
 * touches several tables, one transaction holds it together.
 */
import { universitySchema } from '@veltrana/shared/account/userData.validation';
import { idSchema } from '@veltrana/shared/common.validation';
import { type AskedQuestion, askQuestionSchema } from '@veltrana/shared/forum/askQuestion';
import {
  forumAnswerParentSchema,
  forumAnswerSortSchema,
  forumQuestionsInputSchema,
  MAX_LISTED_IDS,
} from '@veltrana/shared/forum/inputs';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { writtenAnswerSchema } from '@veltrana/shared/forum/writtenAnswer';
import { z } from 'zod';

import type { Area } from '../area';
import { countForBadge } from '../badges/earning';
import { removeBookmarksOf } from '../bookmarks/bookmarks';
import { mainCategories } from '../caisy/subjects';
import { refusal } from '../clientErrors';
import { removeNotificationsAbout } from '../notifications/notifications';
import { refuseUnfitText } from '../postedText';
import { router, userProcedure } from '../trpc';
import { completeFirstStep } from '../users/firstSteps';
import { answerTables, deleteAnswer, listAnswers, updateAnswer } from './answers';
import { happenings } from './happenings';
import { answer } from './news';
import { readOverview } from './overview';
import { readableAnswer, readableQuestion, refuseForeign, writableAnswer, writableQuestion } from './posts';
import { listQuestions } from './questionList';
import {
  countQuestions,
  deleteQuestion,
  findQuestion,
  postQuestion,
  questionTables,
  toQuestion,
  updateQuestion,
} from './questions';
import { fillForum, fillStudentsPosts } from './sample';
import { searchDocuments } from './searchDocuments';
import { upvote, withdrawUpvote } from './upvotes';
import { viewerOf } from './viewer';

const byQuestion = z.object({ questionId: idSchema });
const byAnswer = z.object({ answerId: idSchema });

/**
 * The viewer is worked out anew for each call from the signed-in user, so the procedures below
 * never take it from the input.
 */
const forumProcedure = userProcedure.use(({ ctx, next }) =>
  next({ ctx: { ...ctx, viewer: viewerOf(ctx.db, ctx.user.id) } }),
);

export const forum = {
  tables: [...questionTables, ...answerTables],
  fill: fillForum,
  fillStudent: (userId, backend) => fillStudentsPosts(backend, userId),
  happenings,
  searchDocuments,
  procedures: router({
    // ————— Reading —————

    getOverview: forumProcedure
      .input(z.object({ university: universitySchema.optional() }).optional())
      .query(({ ctx: { db, viewer }, input }) => readOverview(db, viewer, input?.university)),

    getQuestions: forumProcedure
      .input(forumQuestionsInputSchema)
      .query(({ ctx, input }) => listQuestions(ctx, ctx.viewer, input)),

    getQuestionsCount: forumProcedure
      .input(z.object({ questionIds: z.array(idSchema).max(MAX_LISTED_IDS) }))
      .query(({ ctx: { db, viewer }, input }) => ({ count: countQuestions(db, viewer, input.questionIds) })),

    getQuestionById: forumProcedure.input(byQuestion).query(({ ctx, input }): ForumQuestion | null => {
      // A question that the viewer may not see gives null, just like one that does not exist.
      const found = findQuestion(ctx.db, ctx.viewer, input.questionId);
      return found ? toQuestion(ctx, ctx.viewer, found) : null;
    }),

    getAnswers: forumProcedure
      .input(z.object({ parent: forumAnswerParentSchema, sortBy: forumAnswerSortSchema }))
      .query(({ ctx, input: { parent, sortBy } }) => {
        // Called only for the refusal it throws, so the result is dropped. It has to come before
        // listAnswers, which does not check whether the viewer may see the parent.
        if (parent.parentType === 'question') readableQuestion(ctx.db, ctx.viewer, parent.questionId);
        else readableAnswer(ctx.db, ctx.viewer, parent.answerId);
        return listAnswers(ctx, ctx.viewer, parent, sortBy);
      }),

    // ————— Questions —————

    postQuestion: forumProcedure.input(askQuestionSchema).mutation(({ ctx, input }) => {
      // The refusals stand before the write, so a refused question leaves nothing behind.
      refuseUnfitText(input.text);
      refuseUnknownField(input);
      // Without a university of their own, askers have no university forum to post into.
      if (input.audience === 'university' && ctx.viewer.university === null) throw refusal('bad-request');
      postQuestion(ctx.db, ctx.viewer, input);
      // Comes after the question is stored, so a failed attempt does not complete the step.
      completeFirstStep(ctx, ctx.user.id, 'ask-first-forum-question');
    }),

    updateQuestion: forumProcedure
      .input(z.object({ id: idSchema, updatedValues: askQuestionSchema }))
      .mutation(({ ctx: { db, viewer }, input: { id, updatedValues } }) => {
        // Gives the stored question, whose author and audience the checks below compare with the
        // viewer and the new values.
        const question = writableQuestion(db, viewer, id);
        refuseForeign(viewer, question);
        refuseUnfitText(updatedValues.text);
        refuseUnknownField(updatedValues);
        // What was asked among the students of one university stays there.
        if (updatedValues.audience !== question.audience) throw refusal('bad-request');
        updateQuestion(db, question, updatedValues);
      }),

    deleteQuestion: forumProcedure.input(byQuestion).mutation(({ ctx, input }) => {
      const { db, viewer } = ctx;
      const { id, userId } = writableQuestion(db, viewer, input.questionId);
      refuseForeign(viewer, { userId });
      // db.transaction returns a function, and the trailing call runs it. If one of the three
      // steps throws, the question, its bookmarks and its notifications all stay.
      db.transaction(() => {
        deleteQuestion(db, id);
        removeBookmarksOf(db, { resourceId: id, resourceType: 'forumQuestion' });
        removeNotificationsAbout(ctx, [id]);
      })();
    }),

    // ————— Answers —————

    postAnswer: forumProcedure
      .input(writtenAnswerSchema.extend({ parent: forumAnswerParentSchema }))
      .mutation(({ ctx, input: { parent, ...written } }) => {
        const { db, viewer } = ctx;
        // The answer that is being replied to, or undefined when the question itself is answered.
        const above =
          parent.parentType === 'answer' ? readableAnswer(db, viewer, parent.answerId) : undefined;
        // For a reply the question is taken from the stored answer above, so the two cannot
        // disagree.
        const questionId = parent.parentType === 'answer' ? above!.questionId : parent.questionId;
        // Being allowed to read the answer above is not enough. Staff can read another
        // university's forum, for example, yet they may not write there.
        const question = writableQuestion(db, viewer, questionId);
        // A set answerId shows that the post above is itself a reply. Threads thus stay two levels
        // deep, which deleteAnswer relies on when it collects ids.
        if (above?.answerId) throw refusal('bad-request'); // nobody replies to replies
        refuseUnfitText(written.text);
        // Stores the answer and notifies the author above it. The answerId must be null and not
        // undefined for a direct answer, because the callee tests for null to tell it from a
        // reply.
        answer(ctx, {
          ...written,
          userId: viewer.userId,
          questionId,
          questionAuthor: question.userId,
          answerId: above?.id ?? null,
        });
        // Replies count towards the badge too, since both kinds pass through here.
        countForBadge('answers', ctx, viewer.userId);
      }),

    updateAnswer: forumProcedure
      .input(byAnswer.extend(writtenAnswerSchema.shape))
      .mutation(({ ctx: { db, viewer }, input: { answerId, ...written } }) => {
        // The inner call finds the answer and checks that the viewer may write there, the outer
        // one that it is the viewer's own.
        refuseForeign(viewer, writableAnswer(db, viewer, answerId));
        refuseUnfitText(written.text);
        updateAnswer(db, answerId, written);
      }),

    deleteAnswer: forumProcedure.input(byAnswer).mutation(({ ctx, input: { answerId } }) => {
      const { db, viewer } = ctx;
      refuseForeign(viewer, writableAnswer(db, viewer, answerId));
      // The argument is evaluated first: deleteAnswer removes the rows and returns the ids of the
      // answer and its replies, whose notifications then go in the same transaction.
      db.transaction(() => removeNotificationsAbout(ctx, deleteAnswer(db, answerId)))();
    }),

    // ————— Upvotes —————

    upvoteQuestion: forumProcedure
      .input(byQuestion)
      .mutation(({ ctx, input }) =>
        upvote(ctx, 'question', writableQuestion(ctx.db, ctx.viewer, input.questionId)),
      ),
    removeQuestionUpvote: forumProcedure
      .input(byQuestion)
      .mutation(({ ctx, input }) =>
        withdrawUpvote(ctx, 'question', writableQuestion(ctx.db, ctx.viewer, input.questionId)),
      ),
    upvoteAnswer: forumProcedure
      .input(byAnswer)
      .mutation(({ ctx, input }) =>
        upvote(ctx, 'answer', writableAnswer(ctx.db, ctx.viewer, input.answerId)),
      ),
    removeAnswerUpvote: forumProcedure
      .input(byAnswer)
      .mutation(({ ctx, input }) =>
        withdrawUpvote(ctx, 'answer', writableAnswer(ctx.db, ctx.viewer, input.answerId)),
      ),
  }),
} satisfies Area;

/** In a legal field that the library doesn't have nobody would find it. */
function refuseUnknownField(asked: AskedQuestion) {
  // A question for a university passes without a look at its legal field. Otherwise the id must
  // belong to a main category. Posting and updating both go through this check.
  const isKnown =
    asked.audience === 'university' || mainCategories.some(({ id }) => id === asked.legalFieldId);
  if (!isKnown) throw refusal('bad-request');
}
