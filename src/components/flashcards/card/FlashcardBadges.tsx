/*
 * Holds the small marks that describe a card: its type, when it is due, how well it is learned and
 * its tags. Each derives its look from the value passed in and keeps no data of its own. The due
 * badge also depends on the current time, so it has to render again without any change of props.
 */
import { Badge, TagBadge } from '@veltrana/design-system/badge';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { FsrsState } from '@veltrana/fsrs';
import type { FlashcardType } from '@veltrana/shared/flashcards/content';
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { Clock, Meh, Smile } from 'lucide-react';

import { usePassingTime } from '@/hooks/usePassingTime';
import { FLASHCARD_TYPE_TABLE } from '@/lib/flashcards/cardTypes';
import { getFlashcardDueLabel, getFlashcardDueStatus } from '@/lib/flashcards/dueStatus';

export function FlashcardTypeChip({ type }: { type: FlashcardType }) {
  const { icon: Icon, label } = FLASHCARD_TYPE_TABLE[type];
  return (
    <IconChip size="sm" label={label}>
      <Icon />
    </IconChip>
  );
}

export function FlashcardDueBadge({ due }: { due: Date | string | null | undefined }) {
  // Called for its effect alone: it renders the badge again as time passes. Without it "Morgen"
  // would still stand there the next day.
  usePassingTime();
  const status = getFlashcardDueStatus(due);
  const label = getFlashcardDueLabel(status);
  // A date further off is plain text, so that only nearer ones stand out as badges.
  if (status.type === 'later')
    return <span className="text-muted-foreground text-sm whitespace-nowrap">{label}</span>;
  return (
    <Badge variant={status.type === 'due' ? 'apricot' : 'neutral'}>
      {status.type === 'due' && <Clock aria-hidden />}
      {label}
    </Badge>
  );
}

/** Nothing for a card that was never reviewed. */
export function FlashcardLearningStateBadge({ state }: { state: FsrsState | undefined }) {
  switch (state) {
    case FsrsState.Review:
      return (
        <IconChip size="sm" tone="clover" label="Gut gelernt">
          <Smile />
        </IconChip>
      );
    // A card that was forgotten and is being relearned looks the same as one learned for the first
    // time.
    case FsrsState.Learning:
    case FsrsState.Relearning:
      return (
        <IconChip size="sm" tone="apricot" label="Noch unsicher">
          <Meh />
        </IconChip>
      );
    default:
      return null;
  }
}

const SHOWN_TAGS = 2;

/** The first tags, and how many more there are. */
export function TagBadges({ tags }: { tags: readonly FlashcardTagRef[] }) {
  // Negative when there are fewer tags than are shown. Five tags give two badges and "+3"; two
  // give 0 and one gives -1, both without a counter.
  const hiddenCount = tags.length - SHOWN_TAGS;
  return (
    <>
      {tags.slice(0, SHOWN_TAGS).map(({ id, name }) => (
        <TagBadge key={id} tag={name} inline />
      ))}
      {hiddenCount > 0 && <Badge>+{hiddenCount}</Badge>}
    </>
  );
}
