/*
 * Shows the changelog and marks it as seen when the visitor leaves, provided the visit was long
 * enough.
 */
import { useEffect } from 'react';

import { AppShellPage } from '@/components/app-shell/app-shell';
import {
  PageHeader,
  PageHeaderContent,
  PageHeaderDescription,
  PageHeaderEyebrow,
  PageHeaderTitle,
} from '@/components/app-shell/layout-kit/page-header';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { useMarkChangelogSeen } from '@/lib/notifications/mutations';

import { ChangelogList } from './changelog/ChangelogList';

/**
 * Shorter stays don't count, such as the mount, unmount and remount that React's strict mode does
 * in development.
 */
const CHANGELOG_MIN_VISIT_SECONDS = 0.5;

export function ChangelogPage() {
  usePageTitleUpdate('Neues bei Veltrana');
  const { mutate: markSeen } = useMarkChangelogSeen();

  // On leaving: what is new stays marked for as long as it is being read.
  useEffect(() => {
    // Leaving after 200 ms marks nothing, as 200 is below 500; after 3 seconds it does. The
    // cleanup also runs when `markSeen` changes, so that reference has to hold still between
    // renders.
    const openedAt = Date.now();
    return () => {
      if (Date.now() - openedAt >= CHANGELOG_MIN_VISIT_SECONDS * 1000) markSeen();
    };
  }, [markSeen]);

  return (
    <AppShellPage width="medium">
      <PageHeader>
        <PageHeaderContent>
          <PageHeaderEyebrow>Changelog</PageHeaderEyebrow>
          <PageHeaderTitle>Neues bei Veltrana</PageHeaderTitle>
          <PageHeaderDescription>
            Neue Funktionen, Verbesserungen und Updates rund um Veltrana. Das Neueste steht oben.
          </PageHeaderDescription>
        </PageHeaderContent>
      </PageHeader>
      <ChangelogList />
    </AppShellPage>
  );
}
