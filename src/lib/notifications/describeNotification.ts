/*
 * Turns a notification from the backend into what a row shows: icon, origin, title, link and
 * target. A table keyed by typeIdentifier holds the wording and says whether the notification is
 * about a question, an answer or a comment. That choice sends describeNotification down one of two
 * paths: forum notifications take their look from the table and link to the question, while
 * comment replies borrow theirs from the kind of content they stand below. Notifications of
 * unknown types must be filtered out with isKnownNotification first, because the lookup has no
 * fallback.
 */
import type { LinkProps } from '@tanstack/react-router';
import type { inferOutput } from '@trpc/tanstack-react-query';
import type { Tone } from '@veltrana/design-system/tone';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import { CircleCheck, type LucideIcon, MessageSquareReply, MessagesSquare, ThumbsUp } from 'lucide-react';

import type { api } from '@/lib/api';
import { COMMENTS_ANCHOR } from '@/lib/comments/commentsAnchor';
import { toAnswerAnchor } from '@/lib/forum/answerAnchor';
import { LIBRARY_KINDS } from '@/lib/library/kinds';
import { getContentRoute } from '@/lib/library/libraryPaths';

export type UserNotification = inferOutput<
  typeof api.notifications.getNotifications
>['notifications'][number];

/**
 * The type names the field that holds the id, so a switch on it narrows to the right one. The
 * queries for titles and for refreshing rely on this.
 */
export type NotificationTarget =
  | { type: 'forumQuestion'; questionId: string }
  | { type: 'article'; articleId: string }
  | { type: 'case'; caseId: string }
  | { type: 'recentRulingCase'; recentRulingCaseId: string };

type NotificationPresentation = {
  icon: LucideIcon;
  /** Where it comes from: the forum, or the kind of a content. */
  kind: string;
  tone: Tone;
  title: string;
  /**
   * Null when the notification has no resourceId; target is null in the same case.
   */
  link: Pick<LinkProps, 'hash' | 'params' | 'to'> | null;
  /** What the link leads to: its own title stands below, and it is loaded anew when the link is followed. */
  target: NotificationTarget | null;
};

/**
 * Only the forum variants carry an icon and a tone. The compiler therefore demands a check of
 * about before they are read.
 */
type NotificationKind = { title: (sender: string) => string } & (
  | { about: 'question' | 'answer'; icon: LucideIcon; tone: Tone }
  /** Looks like the content that it stands below. */
  | { about: 'comment' }
);

/**
 * The Record type makes a missing entry a compile error as soon as the backend's type gains an
 * identifier.
 */
export const NOTIFICATION_KINDS: Readonly<Record<UserNotification['typeIdentifier'], NotificationKind>> = {
  answerToForumQuestionPosted: {
    about: 'answer',
    icon: MessagesSquare,
    tone: 'mustard',
    title: (sender) => `${sender} hat auf deine Frage geantwortet`,
  },
  replyToForumAnswerPosted: {
    about: 'answer',
    icon: MessageSquareReply,
    tone: 'mustard',
    title: (sender) => `${sender} hat auf deine Antwort geantwortet`,
  },
  forumAnswerAccepted: {
    about: 'answer',
    icon: CircleCheck,
    tone: 'clover',
    // Takes no sender, although describeNotification passes one to every title: the text is the
    // same whoever marked the answer.
    title: () => 'Deine Antwort wurde als richtig markiert',
  },
  forumQuestionPosted: {
    about: 'question',
    icon: MessagesSquare,
    tone: 'mustard',
    title: (sender) => `${sender} hat eine neue Frage gestellt`,
  },
  forumQuestionUpvoted: {
    about: 'question',
    icon: ThumbsUp,
    tone: 'mustard',
    title: (sender) => `${sender} hat deine Frage hochgewertet`,
  },
  forumAnswerUpvoted: {
    about: 'answer',
    icon: ThumbsUp,
    tone: 'mustard',
    title: (sender) => `${sender} hat deine Antwort hochgewertet`,
  },
  'comment-reply': {
    about: 'comment',
    title: (sender) => `${sender} hat auf deinen Kommentar geantwortet`,
  },
};

/** What the kinds above tell of: above and below the page's title, and while there is nothing yet. */
export const NOTIFICATION_SUMMARY = {
  eyebrow: 'Forum und Kommentare',
  description: 'Antworten, Upvotes und akzeptierte Antworten auf deine Fragen und Kommentare.',
  empty:
    'Hier erscheinen Antworten und Upvotes zu deinen Fragen im Forum und Antworten auf deine Kommentare.',
};

/** A newer backend may tell of things that this page has no words for. */
export function isKnownNotification({ typeIdentifier }: UserNotification) {
  // Looks at own keys, so an identifier such as "toString" doesn't pass by way of the object's
  // prototype.
  return Object.hasOwn(NOTIFICATION_KINDS, typeIdentifier);
}

/** What a notification says, how it looks and where it leads. */
export function describeNotification(notification: UserNotification): NotificationPresentation {
  const { typeIdentifier, resourceId, sender } = notification;
  const told = NOTIFICATION_KINDS[typeIdentifier];
  const title = told.title(sender.displayName);
  switch (told.about) {
    case 'comment': {
      const { kind, target } = getCommentNotificationTarget(notification);
      const { icon, label, tone } = LIBRARY_KINDS[kind];
      // Tests resourceId for truthiness, as getCommentNotificationTarget does, so null and an
      // empty string give neither link nor target.
      const link = resourceId ? { ...getContentRoute(kind, resourceId), hash: COMMENTS_ANCHOR } : null;
      return { icon, kind: label, tone, title, link, target };
    }
    case 'question':
    case 'answer':
      return {
        icon: told.icon,
        kind: 'Forum',
        tone: told.tone,
        title,
        link: buildForumQuestionLink(notification),
        target: resourceId ? { type: 'forumQuestion', questionId: resourceId } : null,
      };
  }
}

/**
 * Whether the link goes to the answer is decided by the type. With answer 7,
 * "answerToForumQuestionPosted" gives the hash "antwort-7", whereas "forumQuestionUpvoted" gives
 * none even if forumAnswer is filled.
 */
function buildForumQuestionLink({ typeIdentifier, resourceId, forumAnswer }: UserNotification) {
  if (!resourceId) return null;
  const leadsToAnswer = NOTIFICATION_KINDS[typeIdentifier].about === 'answer';
  // A notification about an answer may come without forumAnswer; the link then leads to the
  // question as a whole.
  const hash = leadsToAnswer && forumAnswer ? toAnswerAnchor(forumAnswer.id) : undefined;
  return { to: '/forum/$questionId', params: { questionId: resourceId }, hash } as const;
}

function getCommentNotificationTarget({ contentPieceType, resourceId }: UserNotification): {
  kind: ContentKind;
  target: NotificationTarget | null;
} {
  const id = resourceId ?? '';
  // Without an id the kind is "article" whatever contentPieceType says, so a reply on a case
  // without resourceId is labelled "Artikel".
  if (!id) return { kind: 'article', target: null };
  switch (contentPieceType) {
    case 'case':
      return { kind: 'case', target: { type: 'case', caseId: id } };
    // The library calls this kind "recentRuling", the backend "recentRulingCase". The target keeps
    // the backend's word.
    case 'recentRulingCase':
      return { kind: 'recentRuling', target: { type: 'recentRulingCase', recentRulingCaseId: id } };
    // Whatever isn't a case or a ruling counts as an article, including a missing
    // contentPieceType.
    default:
      return { kind: 'article', target: { type: 'article', articleId: id } };
  }
}
