import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Item, ItemGroup } from '@veltrana/design-system/item';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { Bell } from 'lucide-react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { ListEnd } from '@/components/page/ListEnd';
import { Loaded } from '@/components/page/Loaded';
import { PageEmpty } from '@/components/page/PageEmpty';
import { PageError } from '@/components/page/PageError';
import type { UserNotification } from '@/lib/notifications/describeNotification';
import { groupNotificationsByAge } from '@/lib/notifications/notificationAge';
import type { useNotificationsQuery } from '@/lib/notifications/queries';

import { NotificationItem } from './NotificationItem';

type NotificationListProps = { list: ReturnType<typeof useNotificationsQuery> };

/** Every notification that is loaded, by its age. */
export function NotificationList({ list }: NotificationListProps) {
  const { notifications } = list;
  const now = new Date(list.dataUpdatedAt); // ages are those of the moment in which the list came

  return (
    <Loaded
      query={{ ...list, data: list.data && notifications }}
      loading={<NotificationListSkeleton />}
      failure={(retry) => (
        <PageError title="Benachrichtigungen konnten nicht geladen werden" {...retry}>
          Bitte prüfe deine Verbindung und versuche es noch einmal.
        </PageError>
      )}
      empty={<NotificationsEmptyState />}
    >
      {(loaded) => (
        <div className="flex flex-col gap-6">
          {groupNotificationsByAge(loaded, now).map((group) => (
            <NotificationGroupSection key={group.label} {...group} now={now} />
          ))}
          <ListEnd list={list} loading="Weitere Benachrichtigungen werden geladen …" />
        </div>
      )}
    </Loaded>
  );
}

type NotificationGroupSectionProps = { label: string; entries: readonly UserNotification[]; now: Date };

function NotificationGroupSection({ label, entries, now }: NotificationGroupSectionProps) {
  const id = `gruppe-${label.toLowerCase().replaceAll(' ', '-')}`;
  return (
    <section aria-labelledby={id}>
      <h2 id={id} className="type-label text-muted-foreground mb-2">
        {label}
      </h2>
      <ItemGroup>
        {entries.map((notification) => (
          <NotificationItem key={notification.id} notification={notification} now={now} />
        ))}
      </ItemGroup>
    </section>
  );
}

function NotificationsEmptyState() {
  return (
    <PageEmpty
      icon={<Bell />}
      title="Noch keine Benachrichtigungen"
      actions={
        <Button asChild variant="secondary" size="sm">
          <Link to="/forum">Zum Forum</Link>
        </Button>
      }
    >
      Hier erscheinen Antworten und Upvotes zu deinen Fragen im Forum und Antworten auf deine Kommentare.
    </PageEmpty>
  );
}

function NotificationListSkeleton() {
  return (
    <div {...loadingRegion('Benachrichtigungen werden geladen')}>
      <Skeleton className="mb-2 h-4 w-24" />
      <ItemGroup role="presentation" aria-hidden>
        {[1, 2, 3, 4, 5].map((row) => (
          <Item key={row} role="presentation">
            <Skeleton className="size-9" />
            <div className="flex flex-1 flex-col gap-2">
              <Skeleton className="h-4 w-3/5" />
              <Skeleton className="h-3 w-2/5" />
            </div>
            <Skeleton className="h-3 w-12" />
          </Item>
        ))}
      </ItemGroup>
    </div>
  );
}
