import { useQuery } from '@tanstack/react-query';
import type { inferOutput } from '@trpc/tanstack-react-query';
import { useMemo } from 'react';

import type { api } from '@/lib/api';
import { isAwaited, isMissing } from '@/lib/api/loadable';

import { dashboardQueries } from './queries';

type ListedWebinar = inferOutput<typeof api.caisy.app.getAllWebinars>[number];
type RequiredField = 'confirmationTransactionalEmailId' | 'endsAt' | 'id' | 'meetingLink' | 'title';
/** One that people can come to. */
export type Webinar = ListedWebinar & { [Field in RequiredField]-?: NonNullable<ListedWebinar[Field]> };

export function useActiveWebinars() {
  const query = useQuery(dashboardQueries.webinars());
  // By the time at which the list came: a webinar doesn't vanish from under somebody who is about to join.
  const activeWebinars = useMemo(
    () => (query.data ?? []).filter((webinar) => isActiveWebinar(webinar, new Date())),
    [query.data],
  );
  const isError = isMissing(query);
  return { activeWebinars, isError, isPending: isAwaited(query), isRetrying: isError && query.isFetching };
}

export type ActiveWebinars = ReturnType<typeof useActiveWebinars>;

export function useWebinarStatus(webinarId: string) {
  return useQuery(dashboardQueries.webinarStatus(webinarId));
}

/** Editors enter them bit by bit. */
export function isActiveWebinar(webinar: ListedWebinar, now: Date): webinar is Webinar {
  const { confirmationTransactionalEmailId, endsAt, id, meetingLink, title } = webinar;
  return Boolean(
    id && title && meetingLink && confirmationTransactionalEmailId && endsAt && new Date(endsAt) > now,
  );
}
