import { Link } from '@tanstack/react-router';
import { IconChip } from '@veltrana/design-system/icon-chip';
import {
  Item,
  ItemContent,
  ItemDescription,
  ItemGroup,
  ItemLink,
  ItemMedia,
  ItemTitle,
} from '@veltrana/design-system/item';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ReactNode } from 'react';

import { ListEnd } from '@/components/page/ListEnd';
import { Loaded } from '@/components/page/Loaded';
import { PageError } from '@/components/page/PageError';
import { environment } from '@/lib/environment';
import type { ViewedItemType } from '@/lib/library/queries';
import { groupViewsHistoryByDay, type ViewsHistoryEntry } from '@/lib/library/viewsHistory';

import { CONTENT_KIND_BADGES } from './contentKindBadges';
import { useViewsHistoryItems } from './useViewsHistoryItems';

type ViewsHistoryListProps = {
  /** Stands in for a list without entries. */
  empty: ReactNode;
  itemTypes?: readonly ViewedItemType[];
};

/** What the user looked at, day by day. */
export function ViewsHistoryList({ empty, itemTypes }: ViewsHistoryListProps) {
  const history = useViewsHistoryItems(itemTypes);

  return (
    <Loaded
      query={history}
      loading={<ViewsHistorySkeleton />}
      failure={(retry) => <PageError {...retry}>Der Verlauf konnte nicht geladen werden.</PageError>}
      empty={empty}
    >
      {(entries) => (
        <div className="flex flex-col gap-6">
          {groupViewsHistoryByDay(entries).map((day, index) => (
            <section key={day.label} aria-labelledby={`verlauf-tag-${index}`}>
              <h2 id={`verlauf-tag-${index}`} className="type-label text-muted-foreground mb-2">
                {day.label}
              </h2>
              <ItemGroup>
                {day.entries.map((entry) => (
                  <ViewsHistoryRow key={entry.id} entry={entry} />
                ))}
              </ItemGroup>
            </section>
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

const timeOfDay = new Intl.DateTimeFormat('de-DE', { hour: '2-digit', minute: '2-digit' });

function ViewsHistoryRow({ entry }: { entry: ViewsHistoryEntry }) {
  const { area, href, kind, title, viewedAt } = entry;
  const { icon: Icon, label, tone } = CONTENT_KIND_BADGES[kind];

  return (
    <Item>
      <ItemMedia>
        <IconChip size="compact" tone={tone} label={label}>
          <Icon />
        </IconChip>
      </ItemMedia>
      <ItemContent>
        <ItemTitle>
          <ItemLink asChild lines={3}>
            <Link to={href} preload={false}>
              {title}
            </Link>
          </ItemLink>
        </ItemTitle>
        <ItemDescription>{area ? `${label} · ${area}` : label}</ItemDescription>
      </ItemContent>
      <time
        dateTime={viewedAt.toISOString()}
        className="text-muted-foreground self-start text-xs tabular-nums"
      >
        {timeOfDay.format(viewedAt)}
      </time>
    </Item>
  );
}

function ViewsHistorySkeleton() {
  return (
    <div role="status" aria-busy>
      <span className="sr-only">Verlauf wird geladen</span>
      <div aria-hidden>
        <Skeleton className="mb-2 h-4 w-40" />
        <ItemGroup role="presentation">
          {[1, 2, 3, 4, 5].map((row) => (
            <Item key={row} role="presentation">
              <Skeleton className="size-9" />
              <div className="flex flex-1 flex-col gap-2">
                <Skeleton className="h-4 w-3/5" />
                <Skeleton className="h-3 w-2/5" />
              </div>
              <Skeleton className="h-3 w-8" />
            </Item>
          ))}
        </ItemGroup>
      </div>
    </div>
  );
}
