/*
 * Builds the learning paths sidebar: two fixed links, a tree of legal areas with their paths, and
 * a separate group for other paths. The active id and the grouped list are read once in the
 * navigation and handed down, so highlighting and content agree. The tree's nodes are derived from
 * the areas, and their shape decides icon and link target.
 */
import { Link } from '@tanstack/react-router';
import { SidebarGroup, SidebarMenu, SidebarSeparator } from '@veltrana/design-system/sidebar';
import { type SidebarTreeNode, useSidebarTreeExpansion } from '@veltrana/design-system/sidebar-tree';
import { Clock, Folder, FolderOpen, LayoutGrid, Route } from 'lucide-react';
import { type ReactNode, useMemo } from 'react';

import { LevelTwoSidebar } from '@/components/app-shell/sidebar/LevelTwoSidebar';
import { SidebarNavLink } from '@/components/app-shell/sidebar/SidebarNavLink';
import { SidebarTreeGroup } from '@/components/app-shell/sidebar/SidebarTreeGroup';
import { type LearningPathArea, OTHER_LEARNING_PATHS_GROUP_ID } from '@/lib/learning-paths/learningPathAreas';
import { useLearningPathsByLegalArea } from '@/lib/learning-paths/queries';

import { toLegalFieldTreeNodes } from './sidebar/learningPathsTree';
import { OtherLearningPathsSidebarGroup } from './sidebar/OtherLearningPathsSidebarGroup';
import { useActiveLearningPathsNavId } from './sidebar/useActiveLearningPathsNavId';

export function LearningPathsSidebar() {
  return (
    <LevelTwoSidebar title="Lernpfade" firstStepsSection="learning_paths">
      <LearningPathsSidebarNav />
    </LevelTwoSidebar>
  );
}

/**
 * Kept apart from the sidebar frame, so it can be rendered without it, as the test does.
 */
export function LearningPathsSidebarNav() {
  const activeId = useActiveLearningPathsNavId();
  const { areas, isError, isPending } = useLearningPathsByLegalArea();
  // The other paths are found by a reserved group id in the same list. Without such a group, its
  // part of the sidebar is left out.
  const otherPaths = areas.find(({ id }) => id === OTHER_LEARNING_PATHS_GROUP_ID);

  // An error counts as missing only when there are no areas at all. If areas are there despite an
  // error, they stay visible without the failure text.
  return (
    <>
      <SidebarGroup>
        <SidebarMenu>
          <SidebarNavLink
            icon={LayoutGrid}
            label="Alle Lernpfade"
            to="/learning-paths"
            isActive={activeId === 'alle'}
          />
          <SidebarNavLink
            icon={Clock}
            label="In Bearbeitung"
            to="/learning-paths/in-bearbeitung"
            isActive={activeId === 'in-bearbeitung'}
          />
        </SidebarMenu>
      </SidebarGroup>
      <SidebarSeparator />
      <LegalAreasGroup
        activeId={activeId}
        areas={areas}
        isMissing={isError && areas.length === 0}
        isPending={isPending}
      />
      {otherPaths && <OtherLearningPathsSidebarGroup activeId={activeId} area={otherPaths} />}
    </>
  );
}

/**
 * `isMissing` means failed with nothing to show, which is narrower than an error and differs from
 * an empty list.
 */
type LegalAreasGroupProps = {
  activeId: string;
  areas: readonly LearningPathArea[];
  isMissing: boolean;
  isPending: boolean;
};

function LegalAreasGroup({ activeId, areas, isMissing, isPending }: LegalAreasGroupProps) {
  // Keeps the same nodes between renders while `areas` is unchanged, since the expansion hook
  // takes them as input.
  const nodes = useMemo(() => toLegalFieldTreeNodes(areas), [areas]);
  // The active id goes in along with the nodes, so the expansion can take the current page into
  // account.
  const { allCollapsed, expanded, setOpen, toggleAll } = useSidebarTreeExpansion(nodes, activeId);

  // Successful loading without areas passes no `empty` text, so a platform without paths does not
  // look like a failed one.
  return (
    <SidebarTreeGroup
      title="Rechtsgebiete"
      loading={isPending && { label: 'Rechtsgebiete werden geladen', widths: ['70%', '55%', '65%'] }}
      empty={isMissing ? 'Rechtsgebiete konnten nicht geladen werden.' : undefined}
      isAllClosed={allCollapsed}
      onToggleAll={toggleAll}
      nodes={nodes}
      activeId={activeId}
      expanded={expanded}
      onOpenChange={setOpen}
      icon={renderIcon}
      renderLink={renderLink}
      childrenLabel="Lernpfade"
    />
  );
}

/** Only areas have children, be there none in them. */
const isArea = (node: SidebarTreeNode) => node.children !== undefined;

/**
 * An area with an empty `children` array still gets a folder, open or closed. A node whose
 * `children` is undefined gets the path icon, and `isOpen` has no effect on it.
 */
function renderIcon(node: SidebarTreeNode, isOpen: boolean) {
  const Icon = !isArea(node) ? Route : isOpen ? FolderOpen : Folder;
  return <Icon aria-hidden />;
}

/**
 * Area and path ids belong to different routes, so the node's kind has to be settled before its id
 * is used as a param.
 */
function renderLink(node: SidebarTreeNode, content: ReactNode) {
  return isArea(node) ? (
    <Link to="/learning-paths/rechtsgebiet/$legalFieldId" params={{ legalFieldId: node.id }}>
      {content}
    </Link>
  ) : (
    <Link to="/learning-paths/$learningPathId" params={{ learningPathId: node.id }}>
      {content}
    </Link>
  );
}
