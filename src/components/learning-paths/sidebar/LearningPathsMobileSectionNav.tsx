/*
 * Fills the mobile section navigation with two fixed links, one link for each area, and a sheet
 * that holds the same navigation as the sidebar. A single active id, derived from the route, is
 * compared with every entry to find the current one.
 */
import { SidebarContent } from '@veltrana/design-system/sidebar';
import { ListTree } from 'lucide-react';

import { MobileSectionNav, MobileSectionNavLink } from '@/components/app-shell/sidebar/MobileSectionNav';
import { useLearningPathsByLegalArea } from '@/lib/learning-paths/queries';

import { LearningPathsSidebarNav } from '../LearningPathsSidebar';
import { useActiveLearningPathsNavId } from './useActiveLearningPathsNavId';

/** The area's navigation at the top of each of its pages, where the sidebar has no room. */
export function LearningPathsMobileSectionNav() {
  // Either 'alle', 'in-bearbeitung', or the id of a path or an area. On a path's page it is the
  // path's id, so none of the area links is marked; the tree button is instead, provided the path
  // is found in one of the areas.
  const activeId = useActiveLearningPathsNavId();
  const { areas } = useLearningPathsByLegalArea();

  return (
    <MobileSectionNav
      ariaLabel="Bereiche der Lernpfade"
      firstStepsSection="learning_paths"
      sheetTitle="Lernpfade"
      treeLabel="Lernpfade"
      isTreeLabelIconOnlyOnPhones
      TreeIcon={ListTree}
      isTreeActive={areas.some(({ paths }) => paths.some(({ id }) => id === activeId))}
      sheetContent={
        <SidebarContent>
          <LearningPathsSidebarNav />
        </SidebarContent>
      }
    >
      <MobileSectionNavLink label="Alle Lernpfade" to="/learning-paths" isActive={activeId === 'alle'} />
      <MobileSectionNavLink
        label="In Bearbeitung"
        to="/learning-paths/in-bearbeitung"
        isActive={activeId === 'in-bearbeitung'}
      />
      {areas.map(({ id, title }) => (
        <MobileSectionNavLink
          key={id}
          label={title}
          to="/learning-paths/rechtsgebiet/$legalFieldId"
          params={{ legalFieldId: id }}
          isActive={id === activeId}
        />
      ))}
    </MobileSectionNav>
  );
}
