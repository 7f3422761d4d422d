/*
 * Renders the forum's areas as a row of links and the legal fields as a sheet that holds the
 * sidebar's menu. The active scope decides what is highlighted: a link if its `scope` matches, or
 * the sheet's button for a legal field. Without a scope nothing is.
 */
import { Folder } from 'lucide-react';

import { MobileSectionNav, MobileSectionNavLink } from '@/components/app-shell/sidebar/MobileSectionNav';
import { useForumOverview } from '@/lib/forum/queries';
import { useActiveForumScope } from '@/lib/forum/scope';

import { ForumSidebarMenu } from '../ForumSidebar';

/**
 * `scope` must equal a type of the active scope, or its link is never highlighted. `as const`
 * keeps the paths literal.
 */
const FORUM_SECTION_LINKS = [
  { label: 'Alle', to: '/forum', scope: 'all' },
  { label: 'Meine Fragen', to: '/forum/meine-fragen', scope: 'mine' },
  { label: 'Meine Antworten', to: '/forum/meine-antworten', scope: 'answeredByMe' },
  { label: 'Gemerkt', to: '/forum/gemerkt', scope: 'bookmarked' },
  { label: 'Uni-Forum', to: '/forum/uni', scope: 'university' },
] as const;

/** The forum's navigation at the top of each of its pages, where the sidebar has no room. */
export function ForumSectionNav() {
  const scope = useActiveForumScope();
  const { data: overview } = useForumOverview();
  // Counts as zero until the overview has come.
  const unreadCount = overview?.unreadAnswerNotificationsCount ?? 0;

  // Only the link to the reader's own questions gets the badge's props; for the others the spread
  // of `false` adds nothing.
  return (
    <MobileSectionNav
      ariaLabel="Bereiche des Forums"
      firstStepsSection="forum"
      sheetTitle="Forum"
      treeLabel="Rechtsgebiete"
      isTreeLabelIconOnlyOnPhones
      TreeIcon={Folder}
      isTreeActive={scope?.type === 'legalField'}
      sheetContent={<ForumSidebarMenu />}
    >
      {FORUM_SECTION_LINKS.map(({ label, to, scope: type }) => (
        <MobileSectionNavLink
          key={to}
          label={label}
          to={to}
          isActive={scope?.type === type}
          {...(type === 'mine' && {
            badgeCount: unreadCount,
            badgeLabel: `${unreadCount} ungelesene Antworten`,
          })}
        />
      ))}
    </MobileSectionNav>
  );
}
