/*
 * Picks an icon and a tone for a task and draws them as a chip. The look comes from a table by
 * kind, unless the task has a fixed time.
 */
import { IconChip } from '@veltrana/design-system/icon-chip';
import type { Tone } from '@veltrana/design-system/tone';
import type { AufgabeKind } from '@veltrana/shared/planner/records';
import { Book, CalendarClock, Circle, GalleryVerticalEnd, ListChecks, type LucideIcon } from 'lucide-react';

import { LIBRARY_KINDS } from '@/lib/library/kinds';

type KindLook = { icon: LucideIcon; tone: Tone };

/** Contents look as they do in the library. */
export const TASK_KIND_LOOKS: Record<AufgabeKind, KindLook> = {
  ...LIBRARY_KINDS,
  abschnitt: { icon: Book, tone: 'neutral' },
  eigen: { icon: Circle, tone: 'neutral' },
  set: { icon: GalleryVerticalEnd, tone: 'neutral' },
  test: { icon: ListChecks, tone: 'mustard' },
};
const APPOINTMENT_LOOK: KindLook = { icon: CalendarClock, tone: 'apricot' };
/**
 * Translates the sizes offered here into those of IconChip, where "md" is "compact".
 */
const CHIP_SIZES = { lg: 'lg', md: 'compact', sm: 'sm' } as const;

type ContentTileProps = {
  kind: AufgabeKind;
  /** It has a time of its own. */
  fixed?: boolean;
  size?: keyof typeof CHIP_SIZES;
  className?: string;
};

export function ContentTile({ kind, fixed = false, size = 'md', className }: ContentTileProps) {
  // The fixed time wins over the kind: a "test" with fixed set shows the apricot calendar, not the
  // mustard checklist.
  const { icon: Icon, tone } = fixed ? APPOINTMENT_LOOK : TASK_KIND_LOOKS[kind];
  return (
    <IconChip size={CHIP_SIZES[size]} tone={tone} className={className}>
      <Icon />
    </IconChip>
  );
}
