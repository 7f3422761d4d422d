import type { LinkProps } from '@tanstack/react-router';
import type { inferOutput } from '@trpc/tanstack-react-query';
import type { Tone } from '@veltrana/design-system/tone';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import { CircleCheck, type LucideIcon, MessageSquareReply, MessagesSquare, ThumbsUp } from 'lucide-react';

import type { api } from '@/lib/api';
import { toAnswerAnchor } from '@/lib/forum/answerAnchor';
import { LIBRARY_KINDS } from '@/lib/library/kinds';
import { getContentRoute } from '@/lib/library/libraryPaths';

export type UserNotification = inferOutput<
  typeof api.notifications.getNotifications
>['notifications'][number];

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
  link: Pick<LinkProps, 'hash' | 'params' | 'to'> | null;
  /** What the link leads to: its own title stands below, and it is loaded anew when the link is followed. */
  target: NotificationTarget | null;
};

type ForumNotificationType = Exclude<UserNotification['typeIdentifier'], 'comment-reply'>;

const FORUM_KINDS: Readonly<
  Record<
    ForumNotificationType,
    { icon: LucideIcon; tone: Tone; leadsToAnswer: boolean; title: (sender: string) => string }
  >
> = {
  answerToForumQuestionPosted: {
    icon: MessagesSquare,
    tone: 'mustard',
    leadsToAnswer: true,
    title: (sender) => `${sender} hat auf deine Frage geantwortet`,
  },
  replyToForumAnswerPosted: {
    icon: MessageSquareReply,
    tone: 'mustard',
    leadsToAnswer: true,
    title: (sender) => `${sender} hat auf deine Antwort geantwortet`,
  },
  forumAnswerAccepted: {
    icon: CircleCheck,
    tone: 'clover',
    leadsToAnswer: true,
    title: () => 'Deine Antwort wurde als richtig markiert',
  },
  forumQuestionPosted: {
    icon: MessagesSquare,
    tone: 'mustard',
    leadsToAnswer: false,
    title: (sender) => `${sender} hat eine neue Frage gestellt`,
  },
  forumQuestionUpvoted: {
    icon: ThumbsUp,
    tone: 'mustard',
    leadsToAnswer: false,
    title: (sender) => `${sender} hat deine Frage hochgewertet`,
  },
  forumAnswerUpvoted: {
    icon: ThumbsUp,
    tone: 'mustard',
    leadsToAnswer: true,
    title: (sender) => `${sender} hat deine Antwort hochgewertet`,
  },
};

/** A newer backend may tell of things that this page has no words for. */
export function isKnownNotification({ typeIdentifier }: UserNotification) {
  return typeIdentifier === 'comment-reply' || Object.hasOwn(FORUM_KINDS, typeIdentifier);
}

/** What a notification says, how it looks and where it leads. */
export function describeNotification(notification: UserNotification): NotificationPresentation {
  const { typeIdentifier, resourceId, sender } = notification;
  if (typeIdentifier === 'comment-reply') {
    const { kind, target } = getCommentNotificationTarget(notification);
    const { icon, label, tone } = LIBRARY_KINDS[kind];
    return {
      icon,
      kind: label,
      tone,
      title: `${sender.displayName} hat auf deinen Kommentar geantwortet`,
      link: resourceId ? getContentRoute(kind, resourceId) : null,
      target,
    };
  }

  const { icon, tone, title } = FORUM_KINDS[typeIdentifier];
  return {
    icon,
    kind: 'Forum',
    tone,
    title: title(sender.displayName),
    link: buildForumQuestionLink(notification),
    target: resourceId ? { type: 'forumQuestion', questionId: resourceId } : null,
  };
}

function buildForumQuestionLink({ typeIdentifier, resourceId, forumAnswer }: UserNotification) {
  if (!resourceId || typeIdentifier === 'comment-reply') return null;
  const hash =
    FORUM_KINDS[typeIdentifier].leadsToAnswer && forumAnswer ? toAnswerAnchor(forumAnswer.id) : undefined;
  return { to: '/forum/$questionId', params: { questionId: resourceId }, hash } as const;
}

function getCommentNotificationTarget({ contentPieceType, resourceId }: UserNotification): {
  kind: ContentKind;
  target: NotificationTarget | null;
} {
  const id = resourceId ?? '';
  if (!id) return { kind: 'article', target: null };
  switch (contentPieceType) {
    case 'case':
      return { kind: 'case', target: { type: 'case', caseId: id } };
    case 'recentRulingCase':
      return { kind: 'recentRuling', target: { type: 'recentRulingCase', recentRulingCaseId: id } };
    default:
      return { kind: 'article', target: { type: 'article', articleId: id } };
  }
}
