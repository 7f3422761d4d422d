/*
 * Offers the comments below articles, cases and rulings to signed-in users, and the moderation of
 * them to those with the role. The procedures check first and write afterwards: does the target
 * exist, may this user do it, is the text fit. The rows themselves are handled in comments.ts,
 * while replies go through one shared function that the sample happening uses as well. Whatever
 * removes a comment also removes the notifications about it, in the same transaction.
 */
import {
  type CommentedContent,
  commentedContentSchema,
  commentsQuerySchema,
} from '@veltrana/shared/comments/inputs';
import { idSchema } from '@veltrana/shared/common.validation';
import { z } from 'zod';

import type { Area } from '../area';
import { sampleUserId } from '../authentication/sample';
import { articles, cases } from '../caisy/library';
import { rulings } from '../caisy/rulings';
import { refusal } from '../clientErrors';
import type { Database } from '../database';
import { removeNotificationsAbout } from '../notifications/notifications';
import { refuseUnfitText } from '../postedText';
import { AYLIN, JONAS } from '../story';
import { router, userProcedure } from '../trpc';
import { rolesOf } from '../users/roles';
import {
  addComment,
  addUpvote,
  type CommentRow,
  commentTables,
  deleteComment,
  findComment,
  hardDeleteComment,
  listComments,
  markAsResolved,
  removeUpvote,
  updateComment,
} from './comments';
import { reply } from './reply';
import { fillComments, fillStudentsComments } from './sample';

const byComment = z.object({ commentId: idSchema });
const withText = z.object({ text: z.string() });

/**
 * Runs ahead of the input parser that each procedure adds, so somebody without the role gets
 * 'forbidden' even for malformed input.
 */
const moderatorProcedure = userProcedure.use(({ ctx, next }) => {
  if (!rolesOf(ctx.db, ctx.user.id).includes('forumMod')) throw refusal('forbidden');
  return next();
});

/** What users say below contents. */
export const comments = {
  tables: commentTables,
  fill: fillComments,
  // The area hands over the user first, the sample function wants the backend first.
  fillStudent: (userId, backend) => fillStudentsComments(backend, userId),
  happenings: {
    'A reply to their newest comment': (userId, backend) => {
      // Replies count as comments here too, since parentId is not looked at. Deleted ones are
      // passed over.
      const newest = backend.db
        .prepare<[string], CommentRow>(
          'select * from comment where userId = ? and not isDeleted order by createdAt desc limit 1',
        )
        .get(userId);
      // A user who has written nothing has nothing to be answered, so the happening does nothing.
      if (!newest) return;
      const jonas = sampleUserId(backend, JONAS);
      // Jonas answers, unless the comment is his own; then Aylin does, so that nobody replies to
      // themselves.
      reply(backend, newest, {
        userId: jonas === userId ? sampleUserId(backend, AYLIN) : jonas,
        text: '<p>Guter Punkt. Lies dazu noch einmal den Abschnitt „Für die Klausur“.</p>',
      });
    },
  },
  procedures: router({
    getComments: userProcedure
      .input(commentsQuerySchema)
      .query(({ ctx, input }) => listComments(ctx, ctx.user.id, input)),

    postComment: userProcedure
      .input(commentedContentSchema.extend(withText.shape))
      .mutation(({ ctx: { db, user }, input }) => {
        // Content is checked before text: an unfit text below an unknown content is answered with
        // 'not-found'.
        refuseUnknownContent(input);
        refuseUnfitText(input.text);
        // The author comes from the session and is set last, so it does not depend on the input.
        addComment(db, { ...input, userId: user.id });
      }),

    postReply: userProcedure
      .input(z.object({ parentCommentId: idSchema }).extend(withText.shape))
      .mutation(({ ctx, input: { parentCommentId, text } }) => {
        // A reply needs a comment that can still be read; once its author has deleted it,
        // answering ends in 'not-found'.
        const answered = readableComment(ctx.db, parentCommentId);
        refuseUnfitText(text);
        reply(ctx, answered, { userId: ctx.user.id, text });
      }),

    updateComment: userProcedure
      .input(byComment.extend(withText.shape))
      .mutation(({ ctx: { db, user }, input: { commentId, text } }) => {
        // A missing or deleted comment is 'not-found' for everyone, its author included; only an
        // existing one can be 'forbidden'.
        refuseForeign(readableComment(db, commentId), user.id);
        refuseUnfitText(text);
        updateComment(db, commentId, text);
      }),

    deleteComment: userProcedure.input(byComment).mutation(({ ctx, input: { commentId } }) => {
      const { db, user } = ctx;
      refuseForeign(readableComment(db, commentId), user.id);
      // The replies survive this kind of deletion, so only the notifications about this one
      // comment are removed.
      db.transaction(() => {
        deleteComment(db, commentId);
        removeNotificationsAbout(ctx, [commentId]);
      })();
    }),

    upvoteComment: userProcedure.input(byComment).mutation(({ ctx: { db, user }, input: { commentId } }) => {
      // Nobody votes for their own comment. A second vote by the same user is no error; addUpvote
      // ignores it.
      if (readableComment(db, commentId).userId === user.id) throw refusal('forbidden');
      addUpvote(db, commentId, user.id);
    }),
    removeCommentUpvote: userProcedure
      .input(byComment)
      .mutation(({ ctx: { db, user }, input: { commentId } }) => removeUpvote(db, commentId, user.id)),

    resolveComment: moderatorProcedure
      .input(byComment)
      .mutation(({ ctx: { db }, input }) =>
        markAsResolved(db, readableComment(db, input.commentId).id, true),
      ),
    unresolveComment: moderatorProcedure
      .input(byComment)
      .mutation(({ ctx: { db }, input }) =>
        markAsResolved(db, readableComment(db, input.commentId).id, false),
      ),
    hardDeleteComment: moderatorProcedure.input(byComment).mutation(({ ctx, input: { commentId } }) => {
      const { db } = ctx;
      // Uses findComment instead of readableComment, so a moderator can still remove what its
      // author has already deleted.
      if (!findComment(db, commentId)) throw refusal('not-found');
      // The argument is evaluated first: the rows go, and the ids of the comment and its replies
      // come back to clear the notifications about all of them.
      db.transaction(() => removeNotificationsAbout(ctx, hardDeleteComment(db, commentId)))();
    }),
  }),
} satisfies Area;

/** What its author has deleted is as gone as what never was. */
function readableComment(db: Database, id: string) {
  const comment = findComment(db, id);
  if (!comment || comment.isDeleted) throw refusal('not-found');
  return comment;
}

/**
 * A comment whose account is gone has a null userId and belongs to nobody, so this refuses
 * everyone.
 */
function refuseForeign(comment: CommentRow, userId: string) {
  if (comment.userId !== userId) throw refusal('forbidden');
}

/**
 * The Record type asks for a list for each type of content that can be commented on.
 */
const CONTENTS: Record<CommentedContent['contentPieceType'], readonly { id: string }[]> = {
  article: articles,
  case: cases,
  recentRulingCase: rulings,
};

function refuseUnknownContent({ contentPieceId, contentPieceType }: CommentedContent) {
  // Looks only in the list of the given type: the id of an article sent as a case is unknown.
  if (!CONTENTS[contentPieceType].some(({ id }) => id === contentPieceId)) throw refusal('not-found');
}
