/*
 * Shows a question's status as a badge, with icon and tone from the table below and the wording
 * from the forum's shared texts.
 */
import { Badge } from '@veltrana/design-system/badge';
import type { Tone } from '@veltrana/design-system/tone';
import type { ForumQuestionStatus } from '@veltrana/shared/forum/records';
import { Check, Circle, type LucideIcon, MessageCircle } from 'lucide-react';
import type { ComponentProps } from 'react';

import { FORUM_STATUS_LABELS } from '@/lib/forum/texts';

/**
 * Typed over the whole union, so a new status doesn't compile until it has an icon and a tone.
 */
const FORUM_STATUS_BADGES: Record<ForumQuestionStatus, { icon: LucideIcon; tone: Tone }> = {
  answered: { icon: MessageCircle, tone: 'slate' },
  correct: { icon: Check, tone: 'clover' },
  open: { icon: Circle, tone: 'neutral' },
};

type ForumStatusBadgeProps = Omit<ComponentProps<typeof Badge>, 'children'> & { status: ForumQuestionStatus };

export function ForumStatusBadge({ status, ...props }: ForumStatusBadgeProps) {
  // Renamed with a capital, because JSX takes a lower-case name for an HTML element.
  const { icon: Icon, tone } = FORUM_STATUS_BADGES[status];
  return (
    <Badge variant={tone} data-status={status} {...props}>
      <Icon aria-hidden />
      {FORUM_STATUS_LABELS[status]}
    </Badge>
  );
}
