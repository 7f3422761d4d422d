/*
 * Places the statistics above the badge list. They arrive as finished nodes, so this page loads
 * nothing for them and only supplies the grid.
 */
import type { ReactNode } from 'react';

import { BadgeList } from './BadgeList';
import { ProfileScreen } from './frame/ProfileScreen';

/** `statistics` are the cards that the dashboard shows too. */
export function BadgesPage({ statistics }: { statistics: ReactNode }) {
  return (
    <ProfileScreen title="Badges" description="Deine Lernzeit, deine Streak und deine Badges." width="medium">
      <section aria-label="Deine Lernstatistik" className="@page-md/page:grid-cols-2 grid gap-4">
        {statistics}
      </section>
      <BadgeList />
    </ProfileScreen>
  );
}
