/*
 * Lists notifications in groups by age and hands Loaded the views for loading, failure and no
 * entries. The query result comes in from the parent, and the time of its last update serves as
 * the reference moment for the grouping as well as for the times in the rows. ListEnd follows the
 * last group and gets the whole query result.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Bell } from 'lucide-react';

import { ListEnd } from '@/components/page/ListEnd';
import { ListGroup, ListGroupSkeleton } from '@/components/page/ListGroup';
import { Loaded } from '@/components/page/Loaded';
import { PageEmpty } from '@/components/page/PageEmpty';
import { PageError } from '@/components/page/PageError';
import { NOTIFICATION_SUMMARY } from '@/lib/notifications/describeNotification';
import { groupNotificationsByAge } from '@/lib/notifications/notificationAge';
import type { useNotificationsQuery } from '@/lib/notifications/queries';

import { NotificationItem } from './NotificationItem';

/**
 * The parent owns the query and passes its whole result, since Loaded and ListEnd take it too and
 * dataUpdatedAt sets the reference time.
 */
type NotificationListProps = { list: ReturnType<typeof useNotificationsQuery> };

/** Every notification that is loaded, by its age. */
export function NotificationList({ list }: NotificationListProps) {
  const { notifications } = list;
  // Rendering again leaves the ages as they are until new data comes, and the headings are worked
  // out from the same moment as the rows below them. Before the first load TanStack Query has
  // dataUpdatedAt at 0, but now is used only within the loaded view.
  const now = new Date(list.dataUpdatedAt); // ages are those of the moment in which the list came

  // notifications stands beside data in the result, so list.data acts as the gate: while it is
  // undefined, data stays undefined, and an empty notifications array cannot pass for a loaded
  // list without entries.
  return (
    <Loaded
      query={{ ...list, data: list.data && notifications }}
      loading={<ListGroupSkeleton label="Benachrichtigungen werden geladen" />}
      failure={(retry) => (
        <PageError title="Benachrichtigungen konnten nicht geladen werden" {...retry}>
          Bitte prüfe deine Verbindung und versuche es noch einmal.
        </PageError>
      )}
      empty={<NotificationsEmptyState />}
    >
      {(loaded) => (
        <div className="flex flex-col gap-6">
          {groupNotificationsByAge(loaded, now).map(({ label, entries }) => (
            <ListGroup key={label} label={label}>
              {entries.map((notification) => (
                <NotificationItem key={notification.id} notification={notification} now={now} />
              ))}
            </ListGroup>
          ))}
          <ListEnd list={list} loading="Weitere Benachrichtigungen werden geladen …" />
        </div>
      )}
    </Loaded>
  );
}

/**
 * asChild puts the button's look on the router's Link, so the way to the forum remains a real link
 * and navigates without loading the page anew.
 */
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
      {NOTIFICATION_SUMMARY.empty}
    </PageEmpty>
  );
}
