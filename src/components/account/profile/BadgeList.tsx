/*
 * Lists the user's badges with a count of the unlocked ones. A single query feeds both the count
 * and the list, while the heading stands outside the loading boundary and is there from the start.
 * Each badge becomes a card that looks muted until it is completed.
 */
import { Card } from '@veltrana/design-system/card';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { mergeClassNames } from '@veltrana/design-system/utils';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { BadgeImage } from '@/components/content/BadgeImage';
import { BadgeStatus } from '@/components/content/BadgeStatus';
import { Loaded } from '@/components/page/Loaded';
import { compareBadgesForDisplay } from '@/lib/dashboard/compareBadges';
import { useBadges, type UserBadge } from '@/lib/dashboard/queries';

/**
 * Shared by the placeholders and the real list, so the columns stay the same when the badges
 * arrive.
 */
const GRID_CLASSES = 'grid gap-4 @page-sm/page:grid-cols-2';

/**
 * The line for the count keeps its height while there is no data, so the grid below doesn't jump
 * once the numbers come in. `toSorted` returns a new array; sorting in place would change the
 * query's cached data during render.
 */
export function BadgeList() {
  const query = useBadges();

  return (
    <section aria-labelledby="badge-list-title" className="flex flex-col gap-4">
      <div>
        <h2 id="badge-list-title" className="type-section-title">
          Deine Badges
        </h2>
        <p className="type-meta min-h-lh">
          {query.data && `${query.data.completedCount} von ${query.data.totalCount} Badges freigeschaltet`}
        </p>
      </div>
      <Loaded
        query={query}
        failure="Deine Badges konnten nicht geladen werden"
        loading={
          <div {...loadingRegion('Badges werden geladen')} className={GRID_CLASSES}>
            {[1, 2, 3, 4].map((place) => (
              <Skeleton key={place} className="h-28 rounded-lg" />
            ))}
          </div>
        }
      >
        {({ badges }) => (
          <ul className={GRID_CLASSES}>
            {badges.toSorted(compareBadgesForDisplay).map((badge) => (
              <BadgeCard key={badge.id} badge={badge} />
            ))}
          </ul>
        )}
      </Loaded>
    </section>
  );
}

/**
 * The image has an empty `alt` because the name follows as a heading, and a screen reader would
 * otherwise announce the badge twice. Fading and removing the colour only mark an incomplete badge
 * for the eye; BadgeStatus gets the whole badge for the rest.
 */
function BadgeCard({ badge }: { badge: UserBadge }) {
  const { description, imageFilename, isCompleted, name } = badge;
  return (
    <li className="flex">
      <Card size="sm" className="w-full flex-row items-start px-4">
        <BadgeImage
          filename={imageFilename}
          alt=""
          className={mergeClassNames('size-16 shrink-0', !isCompleted && 'opacity-40 grayscale')}
        />
        <div className="flex min-w-0 flex-col items-start gap-1">
          <h3 className="type-card-title">{name}</h3>
          <p className="text-muted-foreground text-sm">{description}</p>
          <BadgeStatus badge={badge} />
        </div>
      </Card>
    </li>
  );
}
