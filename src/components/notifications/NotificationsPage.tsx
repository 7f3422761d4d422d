/*
 * Shows the notifications with a button that marks all of them as read. The page runs the list
 * query itself and hands the result down, so the header and `NotificationList` go by the same
 * state.
 */
import { Button } from '@veltrana/design-system/button';

import { AppShellPage } from '@/components/app-shell/app-shell';
import {
  PageHeader,
  PageHeaderActions,
  PageHeaderContent,
  PageHeaderDescription,
  PageHeaderEyebrow,
  PageHeaderTitle,
} from '@/components/app-shell/layout-kit/page-header';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { NOTIFICATION_SUMMARY } from '@/lib/notifications/describeNotification';
import { useMarkAllNotificationsAsRead } from '@/lib/notifications/mutations';
import { useAmountOfUnreadNotification, useNotificationsQuery } from '@/lib/notifications/queries';

import { NotificationList } from './notifications/NotificationList';

export function NotificationsPage() {
  usePageTitleUpdate('Benachrichtigungen');
  const list = useNotificationsQuery();
  // The unread number has its own query. Until it has arrived, `unread` is undefined and the
  // button is disabled, just as with a count of 0.
  const { data: unread } = useAmountOfUnreadNotification();
  // This `isPending` is about marking as read and drives the button's spinner; `list.isPending` is
  // about loading the list.
  const { mutate: markAllAsRead, isPending } = useMarkAllNotificationsAsRead();

  // The button is there while the list loads and when it has entries, and goes once the list turns
  // out empty. Its arrow function keeps the click event from being passed to the mutation.
  return (
    <AppShellPage width="narrow">
      <PageHeader>
        <PageHeaderContent>
          <PageHeaderEyebrow>{NOTIFICATION_SUMMARY.eyebrow}</PageHeaderEyebrow>
          <PageHeaderTitle>Benachrichtigungen</PageHeaderTitle>
          <PageHeaderDescription>{NOTIFICATION_SUMMARY.description}</PageHeaderDescription>
        </PageHeaderContent>
        {(list.isPending || list.notifications.length > 0) && (
          <PageHeaderActions phone="below">
            <Button
              variant="secondary"
              loading={isPending}
              disabled={!unread?.count}
              onClick={() => markAllAsRead()}
            >
              Alle als gelesen markieren
            </Button>
          </PageHeaderActions>
        )}
      </PageHeader>
      <NotificationList list={list} />
    </AppShellPage>
  );
}
