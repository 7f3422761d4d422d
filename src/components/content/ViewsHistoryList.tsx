/*
 * Shows the viewing history as groups of rows, one group for each day, newest data coming from a
 * single paged query. The list component asks for the entries, lets the loading wrapper decide
 * between skeleton, error, empty state and content, and groups what has arrived by day on each
 * render. The same query object then goes to the end of the list, which shows the note on the
 * limit in days. Rows are memoized, so that a longer list need not render the earlier ones again.
 */
import { Link } from '@tanstack/react-router';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { LinkedItem } from '@veltrana/design-system/item';
import { memo, type ReactNode } from 'react';

import { ListEnd } from '@/components/page/ListEnd';
import { ListGroup, ListGroupSkeleton } from '@/components/page/ListGroup';
import { Loaded } from '@/components/page/Loaded';
import { PageError } from '@/components/page/PageError';
import { environment } from '@/lib/environment';
import { CONTENT_KIND_BADGES } from '@/lib/library/contentKindBadges';
import type { ViewedItemType } from '@/lib/library/queries';
import { groupViewsHistoryByDay, type ViewsHistoryEntry } from '@/lib/library/viewsHistory';

import { useViewsHistoryItems } from './useViewsHistoryItems';

type ViewsHistoryListProps = {
  /** Stands in for a list without entries. */
  empty: ReactNode;
  /**
   * Handed to the query hook as it is; the component itself filters nothing.
   */
  itemTypes?: readonly ViewedItemType[];
};

/** What the user looked at, day by day. */
export function ViewsHistoryList({ empty, itemTypes }: ViewsHistoryListProps) {
  // Used twice below: by the wrapper that waits for the entries, and by the end of the list.
  const history = useViewsHistoryItems(itemTypes);

  return (
    <Loaded
      query={history}
      loading={<ListGroupSkeleton label="Verlauf wird geladen" />}
      failure={(retry) => <PageError {...retry}>Der Verlauf konnte nicht geladen werden.</PageError>}
      empty={empty}
    >
      {(entries) => (
        <div className="flex flex-col gap-6">
          {groupViewsHistoryByDay(entries).map((day) => (
            <ListGroup key={day.label} label={day.label}>
              {day.entries.map((entry) => (
                <ViewsHistoryRow key={entry.id} {...entry} />
              ))}
            </ListGroup>
          ))}
          <ListEnd list={history}>
            <p className="text-muted-foreground text-center text-sm">
              Es gibt keine weiteren Einträge. Der Verlauf ist auf{' '}
              {environment.NEXT_PUBLIC_WEBAPP_CONTENT_ITEMS_VIEWS_HISTORY_DAYS_LIMIT} Tage begrenzt.
            </p>
          </ListEnd>
        </div>
      )}
    </Loaded>
  );
}

/**
 * Built once for the module, since a formatter is costly to create for each row. Five past nine
 * reads "09:05". It names no time zone, so the row shows the local time of the runtime, while the
 * dateTime attribute beside it is in UTC.
 */
const timeOfDay = new Intl.DateTimeFormat('de-DE', { hour: '2-digit', minute: '2-digit' });

/** Stays as it is when further entries arrive. */
const ViewsHistoryRow = memo(function ViewsHistoryRow(entry: ViewsHistoryEntry) {
  // The list spreads each entry into separate props, and memo compares these one by one. A new
  // entry object with the same values therefore causes no render, but viewedAt is a Date and
  // compared by identity.
  const { area, href, kind, title, viewedAt } = entry;
  const { icon: Icon, label, tone } = CONTENT_KIND_BADGES[kind];

  return (
    <LinkedItem
      media={
        <IconChip size="compact" tone={tone} label={label}>
          <Icon />
        </IconChip>
      }
      link={
        <Link to={href} preload={false}>
          {title}
        </Link>
      }
      lines={3}
      description={area ? `${label} · ${area}` : label}
    >
      <time
        dateTime={viewedAt.toISOString()}
        className="text-muted-foreground self-start text-xs tabular-nums"
      >
        {timeOfDay.format(viewedAt)}
      </time>
    </LinkedItem>
  );
});
