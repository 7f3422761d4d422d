/*
 * Shows the user's badges as a carousel inside a statistics card, together with a sheet that lists
 * them all. The sorted badges go to both, so they appear in the same order. Opening runs through
 * one function that notes which badge was asked about, or null for the list as a whole; the sheet
 * marks that badge and reports back when the mark is over. The sheet's open state and the marked
 * id live in BadgeCarousel.
 */
import { Button } from '@veltrana/design-system/button';
import {
  Carousel,
  CarouselContent,
  CarouselControls,
  CarouselItem,
  CarouselNext,
  CarouselPrevious,
  useCarousel,
} from '@veltrana/design-system/carousel';
import { StatUnit } from '@veltrana/design-system/stat-card';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Award } from 'lucide-react';
import { useState } from 'react';

import { BadgeImage } from '@/components/content/BadgeImage';
import { LoadedStat } from '@/components/page/LoadedStat';
import { compareBadgesForDisplay } from '@/lib/dashboard/compareBadges';
import { useBadges, type UserBadge } from '@/lib/dashboard/queries';

import { BadgeSheet } from './BadgeSheet';

/** The user's awards in a row. Each opens the list of all, where it says what it is for. */
export function BadgeCarousel() {
  const query = useBadges();
  // It is read without a check, so the hook must supply it even while there is no query.data.
  const { getBadgesResult } = query;
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const [highlightedId, setHighlightedId] = useState<string | null>(null);
  const badges = getBadgesResult.badges.toSorted(compareBadgesForDisplay);

  // An id opens the sheet at that badge; null opens it with nothing marked.
  function openSheet(badgeId: string | null) {
    setHighlightedId(badgeId);
    setIsSheetOpen(true);
  }

  // Carousel encloses the whole card because the arrows sit in its header and the slides in its
  // body, and both need the same carousel context.
  return (
    <Carousel aria-label="Badges" opts={{ align: 'start', slidesToScroll: 'auto' }} className="grid min-w-0">
      <StatBadgeCard query={query} badges={badges} onOpen={openSheet} />
      <BadgeSheet
        {...getBadgesResult}
        badges={badges}
        open={isSheetOpen}
        highlightedId={highlightedId}
        onHighlightEnd={() => setHighlightedId(null)}
        onOpenChange={(opens) => {
          setIsSheetOpen(opens);
          // The sheet can be closed before the mark has run out. The id is then dropped here
          // instead of by onHighlightEnd, so it can't outlast the visit.
          if (!opens) setHighlightedId(null);
        }}
      />
    </Carousel>
  );
}

type StatBadgeCardProps = {
  query: ReturnType<typeof useBadges>;
  /** In the order in which they show. */
  badges: readonly UserBadge[];
  onOpen: (badgeId: string | null) => void;
};

function StatBadgeCard({ query, badges, onOpen }: StatBadgeCardProps) {
  // The arrows are there during loading and whenever there are badges, but not for a loaded, empty
  // list. "Alle ansehen" stays disabled until query.data exists.
  return (
    <LoadedStat
      query={query}
      outline={query.getBadgesResult}
      icon={Award}
      label="Badges"
      size="lg"
      variant="title"
      value={({ completedCount, totalCount }) => (
        <>
          {completedCount} <StatUnit>von {totalCount}</StatUnit>
        </>
      )}
      action={
        <CarouselControls>
          {(query.isLoading || badges.length > 0) && <BadgeArrows />}
          <Button type="button" variant="link" size="sm" disabled={!query.data} onClick={() => onOpen(null)}>
            Alle ansehen
          </Button>
        </CarouselControls>
      }
      className="min-w-0"
    >
      {() => (
        // As high as a tile, from the beginning.
        <div className="flow-root h-33">
          {query.data && (
            <CarouselContent>
              {badges.map((badge) => (
                <CarouselItem
                  key={badge.id}
                  className="basis-1/2 sm:basis-1/3 md:basis-1/4 lg:basis-1/3 xl:basis-1/4"
                >
                  <StatBadgeTile badge={badge} onClick={() => onOpen(badge.id)} />
                </CarouselItem>
              ))}
            </CarouselContent>
          )}
        </div>
      )}
    </LoadedStat>
  );
}

/** Apart from the badges, which needn't follow each move of the carousel. */
function BadgeArrows() {
  // Needs a Carousel above it. A count of exactly 1 means that everything fits; 0 keeps the
  // arrows, as does 2 or more.
  const { snapCount } = useCarousel();
  // Nothing is counted before the badges are there; most people have more than fit.
  if (snapCount === 1) return null;
  return (
    <>
      <CarouselPrevious aria-label="Vorherige Badges" />
      <CarouselNext aria-label="Weitere Badges" />
    </>
  );
}

function StatBadgeTile({ badge, onClick }: { badge: UserBadge; onClick: () => void }) {
  const { imageFilename, isCompleted, name } = badge;
  // The parts of a tile add up to the height reserved in the card: image 24, gap 1 and name 8 make
  // h-33. Whoever changes one of them must change the other. The name labels the button, so the
  // image is hidden from screen readers, and hidden words stand in for the grey of a locked badge.
  return (
    <button
      type="button"
      aria-haspopup="dialog"
      className="outline-ring flex w-full flex-col items-center gap-1 rounded-md text-center text-xs focus-visible:outline-2"
      onClick={onClick}
    >
      <BadgeImage
        filename={imageFilename}
        alt=""
        aria-hidden
        className={mergeClassNames('size-24', !isCompleted && 'opacity-40 grayscale')}
      />
      <span className="line-clamp-2 h-8 text-balance hyphens-auto">
        {name}
        {!isCompleted && <span className="sr-only"> (noch nicht freigeschaltet)</span>}
      </span>
    </button>
  );
}
