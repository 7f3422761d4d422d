import { z } from 'zod';

import { idSchema } from '../common.validation';
import { CONTENT_PIECE_TYPES } from '../library/contentPieces';
import type { ContentComment } from './records';

export const COMMENT_SORT_ORDERS = ['newest', 'upvotes'] as const;
export type CommentSortOrder = (typeof COMMENT_SORT_ORDERS)[number];

/** Where people comment. */
export const commentedContentSchema = z.object({
  contentPieceId: idSchema,
  contentPieceType: z.enum(CONTENT_PIECE_TYPES),
});
export type CommentedContent = z.output<typeof commentedContentSchema>;

/** The last comment of a page, by what its place depends on. */
const commentsCursorSchema = z.object({ createdAt: z.date(), id: idSchema, upvotesCount: z.int().min(0) });
export type CommentsCursor = z.output<typeof commentsCursorSchema>;

export const commentsQuerySchema = commentedContentSchema.extend({
  /** Of the page before; none asks for the first one. */
  cursor: commentsCursorSchema.nullish(),
  limit: z.int().min(1).max(50),
  sortBy: z.enum(COMMENT_SORT_ORDERS),
  withReplies: z.boolean(),
});
export type CommentsQuery = z.output<typeof commentsQuerySchema>;

export type CommentsResultPage = {
  comments: ContentComment[];
  /** Null: there are no more. */
  nextCursor: CommentsCursor | null;
};
