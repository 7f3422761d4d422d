import { useParams } from '@tanstack/react-router';

import { MobileSectionNav, MobileSectionNavLink } from '@/components/app-shell/sidebar/MobileSectionNav';
import { LERNPLANER_PATHS } from '@/lib/planner/paths';

import { LernplanerSheetContent } from './LernplanerSidebar';
import { LERNPLANER_NAV_ITEMS, useLernplanerActiveUrl } from './sections';
import { TargetIcon } from './TargetIcon';

/** The planner's navigation at the top of each of its pages, where the sidebar has no room. */
export function LernplanerMobileNav() {
  const activePath = useLernplanerActiveUrl();
  const isGoalOpen = useParams({ strict: false, select: ({ lernzielId }) => lernzielId !== undefined });
  return (
    <MobileSectionNav
      ariaLabel="Bereiche des Lernplaners"
      sheetTitle="Lernplaner"
      sheetContent={<LernplanerSheetContent />}
      treeLabel="Lernziele"
      isTreeLabelIconOnlyOnPhones
      TreeIcon={TargetIcon}
      isTreeActive={isGoalOpen || activePath === LERNPLANER_PATHS.einstellungen}
    >
      {LERNPLANER_NAV_ITEMS.map(({ label, path }) => (
        <MobileSectionNavLink key={path} to={path} label={label} isActive={path === activePath} />
      ))}
    </MobileSectionNav>
  );
}
