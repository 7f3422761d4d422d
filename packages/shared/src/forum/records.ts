import type { QuestionFields } from './questionFields';
import type { WrittenAnswer } from './writtenAnswer';

/** Whom a question is for: everybody, in the forum of a legal field, or the students of one university. */
export const FORUM_AUDIENCES = ['legal_field', 'university'] as const;
export type ForumAudience = (typeof FORUM_AUDIENCES)[number];

export const FORUM_QUESTION_STATUSES = ['open', 'answered', 'correct'] as const;
export type ForumQuestionStatus = (typeof FORUM_QUESTION_STATUSES)[number];

/** The same record alone and in lists, so that a list can show a question before it has come. */
export type ForumQuestion = Post &
  QuestionFields & {
    /** By its full name. */
    university: string | null;
    status: ForumQuestionStatus;
    answersCount: number;
    lastAnswerAt: Date | null;
    /** Whether the reader may take part; staff only look on in the forums of universities. */
    canWrite: boolean;
  };

/** An answer to a question, or a reply to such an answer. */
export type ForumAnswer = Post &
  WrittenAnswer & {
    /** As the moderation says. */
    isCorrectAnswer: boolean;
    replyCount: number;
  };

type Post = {
  id: string;
  /** The editor's HTML. Whoever shows it has to clean it first. */
  text: string;
  author: ForumAuthor;
  authorProfilePictureUrl: string | null;
  createdAt: Date;
  /** Differs from `createdAt` once somebody has edited it. */
  updatedAt: Date;
  upvotesCount: number;
  /** By the reader. */
  isUpvoted: boolean;
};

export type ForumAuthor = {
  id: string;
  username: string | null;
  roles?: readonly { identifier: string }[];
  /** For whom a lawyer from outside speaks. */
  externalAuthorityDisplayName: string | null;
  externalAuthorityUrl: string | null;
};

export type ForumOverview = {
  all: QuestionCounts;
  legalFields: (QuestionCounts & { legalFieldId: string })[];
  /** The university's forum on show. */
  university: (QuestionCounts & { name: string; membersCount: number }) | null;
  viewer: {
    university: string | null;
    /** Staff may look into every university's forum. */
    scope: 'all' | 'own';
  };
  unreadAnswerNotificationsCount: number;
};

export type QuestionCounts = {
  questionsCount: number;
  openCount: number;
  /** Of the last seven days. */
  newCount: number;
};
