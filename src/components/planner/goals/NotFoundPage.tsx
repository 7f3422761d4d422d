/*
 * Fills the page when the goal or package asked for is not in the plan. It reads the same plan
 * query itself, because a plan that could not be reloaded does not prove that the thing is gone.
 * In that case it offers a retry instead of the message and link that the caller gave.
 */
import { useQuery } from '@tanstack/react-query';
import { Link, type LinkProps } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import type { ReactNode } from 'react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { PageError } from '@/components/page/PageError';
import { retryOf } from '@/lib/api/loadable';
import { LERNPLANER_PATHS } from '@/lib/planner/paths';
import { lernplanerQueryOptions } from '@/lib/planner/queries';

import { LernplanerMain } from '../frame/LernplanerMain';
import { LernplanerPageHeader } from '../frame/LernplanerPageHeader';
import { TargetIcon } from '../frame/TargetIcon';

type NotFoundPageProps = {
  title: string;
  icon?: ReactNode;
  message: string;
  children: ReactNode;
  /** To all goals, unless something nearer is left. */
  way?: Pick<LinkProps, 'params' | 'to'> & { label: string };
};

/** In place of a goal or package that is gone. */
export function NotFoundPage({
  title,
  icon = <TargetIcon />,
  message,
  children,
  way: { label, ...target } = { to: LERNPLANER_PATHS.ziele, label: 'Zu deinen Lernzielen' },
}: NotFoundPageProps) {
  // A query can be in error and still hold older data, so a caller may have searched an outdated
  // plan before it rendered this.
  const plan = useQuery(lernplanerQueryOptions);
  if (plan.isError) {
    // It may have been created since the plan was read for the last time.
    return (
      <LernplanerMain width="wide">
        <LernplanerPageHeader eyebrow="Lernziele" title="Deine Lernziele" />
        <PageError title="Dein Plan konnte nicht neu geladen werden" {...retryOf(plan)} />
      </LernplanerMain>
    );
  }
  // A given way replaces the default as a whole: its label becomes the link's text, and the rest
  // is handed to Link as the target.
  return (
    <LernplanerMain width="wide">
      <LernplanerPageHeader eyebrow="Lernziele" title={title} />
      <PageEmpty
        icon={icon}
        title={message}
        actions={
          <Button asChild variant="secondary">
            <Link {...target}>{label}</Link>
          </Button>
        }
      >
        {children}
      </PageEmpty>
    </LernplanerMain>
  );
}
