import type { ForumAuthor } from '../forum/records';

/** What somebody wrote below a content: a comment, or a reply to one. */
export type ContentComment = {
  id: string;
  /** The editor's HTML. Whoever shows it has to clean it first. */
  text: string;
  createdAt: Date;
  /** Differs from `createdAt` once somebody has edited it. */
  updatedAt: Date;
  /** By its author. It keeps its place, so that the replies still make sense. */
  isDeleted: boolean;
  /** A moderator has marked it as the solution. */
  isResolved: boolean;
  upvotesCount: number;
  /** By the reader. */
  isUpvoted: boolean;
  /** Null: the account is gone. */
  author: CommentAuthor | null;
  authorProfilePictureUrl: string | null;
  /** Comments have these, replies have none. */
  replies?: ContentComment[];
  /** Whose reply this one answers. */
  replyToUser?: { username: string | null } | null;
};

/** As in the forum. */
export type CommentAuthor = ForumAuthor;
