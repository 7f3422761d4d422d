/*
 * Shows the latest bookmarked contents as a short list on the dashboard. The query's favorites are
 * sorted by date and cut to DASHBOARD_LIST_LIMIT, and a skeleton, an error or an invitation to the
 * library takes the list's place when there is nothing to show. Each row links to its content and
 * carries its own remove button, which asks first and then runs the bookmark mutation.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { ItemActions, ItemGroup, LinkedItem } from '@veltrana/design-system/item';
import { Bookmark, BookmarkX } from 'lucide-react';

import { ContentEmptyCard } from '@/components/content/ContentEmptyCard';
import { PageError } from '@/components/page/PageError';
import { retryFailedQueries } from '@/lib/api/retryFailedQueries';
import { askToConfirm } from '@/lib/askToConfirm';
import {
  DASHBOARD_LIST_LIMIT,
  type DashboardFavorite,
  FAVORITE_BOOKMARK_TYPES,
  useDashboardFavorites,
} from '@/lib/dashboard/favorites';
import { CONTENT_KIND_BADGES } from '@/lib/library/contentKindBadges';
import { useRemoveBookmark } from '@/lib/library/mutations';

import { DashboardListSkeleton } from '../DashboardListSkeleton';
import { FAVORITE_KIND_BADGE_KEYS, getFavoriteLink } from '../links';

/** What was published last comes first. */
export function DashboardFavoritesList() {
  const { favoritesList, isError, isLoading } = useDashboardFavorites();
  if (isLoading) return <DashboardListSkeleton rows={3} />;

  // toSorted() works on a copy, so the array that the hook returned keeps its order. Sorting has
  // to come before the cut, or the newest could be lost beyond the limit.
  const latest = favoritesList
    .toSorted((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt))
    .slice(0, DASHBOARD_LIST_LIMIT);
  // An error counts when nothing at all arrived; favorites that did load are shown in spite of it.
  // This check must stay ahead of the empty one, or a failed request would read as "Noch nichts
  // gemerkt".
  if (latest.length === 0 && isError) {
    return <PageError title="Deine Lesezeichen konnten nicht geladen werden" onRetry={retryFailedQueries} />;
  }
  if (latest.length === 0) {
    return (
      <ContentEmptyCard
        icon={Bookmark}
        title="Noch nichts gemerkt"
        description="Merke dir Fälle und Lexikonartikel, die du wiederfinden möchtest."
        action={{ label: 'Bibliothek ansehen', link: { to: '/library' } }}
      />
    );
  }
  // The key joins type and id, so two kinds of content with the same id remain two rows.
  return (
    <ItemGroup>
      {latest.map((favorite) => (
        <FavoriteRow key={`${favorite.favoriteType} ${favorite.resourceId}`} favorite={favorite} />
      ))}
    </ItemGroup>
  );
}

function FavoriteRow({ favorite }: { favorite: DashboardFavorite }) {
  const { favoriteType, resourceId, title } = favorite;
  const { icon: Icon, label, tone } = CONTENT_KIND_BADGES[FAVORITE_KIND_BADGE_KEYS[favoriteType]];
  // The mutation belongs to the row, so isPending puts the spinner on this row's button and not on
  // its neighbours'.
  const { isPending, mutate: removeBookmark } = useRemoveBookmark();

  async function remove() {
    const isSure = await askToConfirm({
      title: 'Aus den Favoriten entfernen?',
      description: `${title} verschwindet aus deinen Favoriten. Du kannst es jederzeit wieder merken.`,
      cancel: 'Nein, behalten',
      confirm: 'Ja, entfernen',
    });
    // The bookmark mutation has its own names for the types, so favoriteType is translated first.
    // Any answer but a yes leaves the bookmark alone.
    if (isSure) removeBookmark({ resourceId, resourceType: FAVORITE_BOOKMARK_TYPES[favoriteType] });
  }

  return (
    <LinkedItem
      media={
        <IconChip size="compact" tone={tone}>
          <Icon />
        </IconChip>
      }
      link={<Link {...getFavoriteLink(favorite)}>{title}</Link>}
      lines={3}
      description={label}
    >
      <ItemActions>
        <Button
          type="button"
          variant="ghost"
          size="icon-sm"
          aria-label={`${title} aus den Favoriten entfernen`}
          loading={isPending}
          onClick={() => void remove()}
        >
          <BookmarkX className="text-icon" />
        </Button>
      </ItemActions>
    </LinkedItem>
  );
}
