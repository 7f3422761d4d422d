/*
 * Shows one notification as a row with icon, title, time and a button that switches between read
 * and unread. describeNotification turns the record into what is shown and where it leads, while
 * the title of its target is looked up apart and fills the second line when it comes. Following
 * the link refreshes that target and marks an unread entry as read, through the same mutation that
 * the button uses.
 */
import { useQueryClient } from '@tanstack/react-query';
import { Link } from '@tanstack/react-router';
import { IconChip } from '@veltrana/design-system/icon-chip';
import {
  Item,
  ItemActions,
  ItemContent,
  ItemDescription,
  ItemLink,
  ItemMedia,
  ItemTitle,
} from '@veltrana/design-system/item';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { Mail, MailOpen } from 'lucide-react';

import { describeNotification, type UserNotification } from '@/lib/notifications/describeNotification';
import { useSetNotificationReadStatus } from '@/lib/notifications/mutations';
import { formatNotificationTime } from '@/lib/notifications/notificationAge';
import { refreshNotificationTarget, useNotificationTargetTitle } from '@/lib/notifications/queries';

/**
 * The parent passes now, so that the rows of a list measure their age against one moment instead
 * of each reading the clock.
 */
type NotificationItemProps = { notification: UserNotification; now: Date };

/** What somebody did, which a click leads to. */
export function NotificationItem({ notification, now }: NotificationItemProps) {
  const { id, createdAt, readAt } = notification;
  // link and target play separate parts. Without a link the title is plain text and open never
  // runs, so only the button can change the read status. Without a target no height is kept for a
  // second line.
  const { icon: Icon, kind, tone, title, link, target } = describeNotification(notification);
  const about = useNotificationTargetTitle(target);
  const queryClient = useQueryClient();
  // One mutation serves both open and the button, so isPending shows the button as loading in
  // either case.
  const { mutate: setReadStatus, isPending } = useSetNotificationReadStatus();
  // A missing readAt means unread. The dot, the font weight, the button and the status it sends
  // all follow from this one flag, so they cannot contradict each other.
  const isUnread = !readAt;

  // Runs beside the navigation of the Link and does not hold it up, as neither call is awaited.
  // The status is sent only for an unread entry, so opening a read one again causes no write.
  function open() {
    void refreshNotificationTarget(queryClient, notification, target);
    if (isUnread) setReadStatus({ notificationId: id, newStatus: 'read' });
  }

  // The dot stands in the first line, so that all further ones begin where those of read entries do.
  const text = isUnread ? (
    <>
      <span aria-hidden className="bg-brand mr-2 inline-block size-2 rounded-full align-[0.0625rem]" />
      {title}
      <span className="sr-only"> (ungelesen)</span>
    </>
  ) : (
    title
  );
  // Names what a click will do and not the present state. The icon follows the same rule: an
  // unread entry shows the open envelope, a read one the closed.
  const toggleLabel = isUnread ? 'Als gelesen markieren' : 'Als ungelesen markieren';
  return (
    <Item>
      <ItemMedia className="self-start">
        <IconChip size="compact" tone={tone} label={kind}>
          <Icon />
        </IconChip>
      </ItemMedia>
      {/* With room for the second line, which comes later. */}
      <ItemContent className={target ? 'min-h-10.5' : undefined}>
        <ItemTitle className={isUnread ? 'font-semibold' : 'font-normal'}>
          {link ? (
            <ItemLink asChild lines={3}>
              <Link {...link} onClick={open}>
                {text}
              </Link>
            </ItemLink>
          ) : (
            <span className="line-clamp-3">{text}</span>
          )}
        </ItemTitle>
        {about.title ? (
          <ItemDescription className="line-clamp-2">{about.title}</ItemDescription>
        ) : (
          about.isLoading && <Skeleton className="my-0.5 h-4 w-3/4" />
        )}
      </ItemContent>
      <ItemActions className="self-start">
        <time dateTime={createdAt.toISOString()} className="text-muted-foreground text-xs tabular-nums">
          {formatNotificationTime(createdAt, now)}
        </time>
        <TooltipIconButton
          icon={isUnread ? <MailOpen /> : <Mail />}
          label={toggleLabel}
          loading={isPending}
          onClick={() => setReadStatus({ notificationId: id, newStatus: isUnread ? 'read' : 'not-read' })}
        />
      </ItemActions>
    </Item>
  );
}
