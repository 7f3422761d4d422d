/*
 * Lists all badges with description and status in a sheet, from below on mobile and from the right
 * elsewhere. When the caller passes a highlightedId, the entry with that id scrolls into view,
 * wears an outline for BADGE_HIGHLIGHT_MS and then asks the caller to clear the id. The sheet
 * keeps no mark of its own, so the outline lasts as long as the id does.
 */
import { scrollBehavior } from '@veltrana/design-system/motion';
import {
  Sheet,
  SheetBody,
  SheetContent,
  SheetDescription,
  SheetHeader,
  SheetTitle,
} from '@veltrana/design-system/sheet';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { useEffect, useEffectEvent, useRef } from 'react';

import { BadgeImage } from '@/components/content/BadgeImage';
import { BadgeStatus } from '@/components/content/BadgeStatus';
import { useIsMobile } from '@/hooks/use-mobile';
import type { UserBadge } from '@/lib/dashboard/queries';
import { reachByKeyboard } from '@/utils/reachByKeyboard';

const BADGE_HIGHLIGHT_MS = 4000;

type BadgeSheetProps = {
  /** In the order in which they show. */
  badges: readonly UserBadge[];
  completedCount: number;
  totalCount: number;
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** The one that somebody asked about. It is marked for a moment. */
  highlightedId: string | null;
  /**
   * Has to set highlightedId back to null, or the outline stays.
   */
  onHighlightEnd: () => void;
};

export function BadgeSheet({
  badges,
  completedCount,
  totalCount,
  open,
  onOpenChange,
  highlightedId,
  onHighlightEnd,
}: BadgeSheetProps) {
  const isMobile = useIsMobile();

  return (
    <Sheet open={open} onOpenChange={onOpenChange}>
      <SheetContent side={isMobile ? 'bottom' : 'right'} handle={isMobile}>
        <SheetHeader>
          <SheetTitle>Deine Badges</SheetTitle>
          <SheetDescription>
            {completedCount} von {totalCount} Badges freigeschaltet
          </SheetDescription>
        </SheetHeader>
        <SheetBody ref={reachByKeyboard} className="outline-ring -outline-offset-2 focus-visible:outline-2">
          <ul className="flex flex-col gap-5">
            {badges.map((badge) => (
              <BadgeEntry
                key={badge.id}
                badge={badge}
                isHighlighted={badge.id === highlightedId}
                onHighlightEnd={onHighlightEnd}
              />
            ))}
          </ul>
        </SheetBody>
      </SheetContent>
    </Sheet>
  );
}

type BadgeEntryProps = { badge: UserBadge; isHighlighted: boolean; onHighlightEnd: () => void };

function BadgeEntry({ badge, isHighlighted, onHighlightEnd }: BadgeEntryProps) {
  const { description, imageFilename, isCompleted, name } = badge;
  const entry = useRef<HTMLLIElement>(null);
  // The caller passes a new function on each render. As an effect event, the latest one is called
  // when the time is up, without being a dependency that would scroll again and restart the timer.
  const endHighlight = useEffectEvent(onHighlightEnd);

  useEffect(() => {
    if (!isHighlighted) return;
    entry.current?.scrollIntoView({ behavior: scrollBehavior(), block: 'center' });
    const timer = setTimeout(() => endHighlight(), BADGE_HIGHLIGHT_MS);
    // Stops the timer when the mark moves on or the entry goes away. Otherwise an old entry's
    // timer could end the mark of the next one early.
    return () => clearTimeout(timer);
  }, [isHighlighted]);

  // "|| undefined" leaves the attribute out on unmarked entries instead of writing "false". The
  // outline hangs on the same attribute, so what is seen and what is announced can't drift apart.
  return (
    <li
      ref={entry}
      aria-current={isHighlighted || undefined}
      className="outline-ring flex items-start gap-4 rounded-md outline-offset-8 aria-[current=true]:outline-2"
    >
      <BadgeImage
        filename={imageFilename}
        alt=""
        className={mergeClassNames('size-14 shrink-0', !isCompleted && 'opacity-40 grayscale')}
      />
      <div className="flex min-w-0 flex-col items-start gap-0.5">
        <h3 className="type-card-title">{name}</h3>
        <p className="text-muted-foreground text-sm">{description}</p>
        <BadgeStatus badge={badge} />
      </div>
    </li>
  );
}
