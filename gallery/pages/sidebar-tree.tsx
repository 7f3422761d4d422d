/*
 * Shows a tree of nested card sets in a sidebar, once with its normal folding and once held open
 * as under a text filter. Both examples render the same component over the same constant data, but
 * each keeps its own chosen set and its own expansion. A click on a row changes the active id,
 * which goes both to the expansion hook and to the tree.
 */
import {
  Sidebar,
  SidebarGroup,
  SidebarGroupAction,
  SidebarGroupHeader,
  SidebarGroupLabel,
  SidebarMenuBadge,
  SidebarProvider,
} from '@veltrana/design-system/sidebar';
import {
  SidebarTree,
  type SidebarTreeNode,
  useSidebarTreeExpansion,
} from '@veltrana/design-system/sidebar-tree';
import { ChevronsDownUp, ChevronsUpDown, Folder, FolderOpen } from 'lucide-react';
import { useState } from 'react';

import type { GalleryPage } from '../page';

const page: GalleryPage = {
  title: 'Baum in der Seitenleiste',
  sections: [
    {
      title: 'Sets und Untersets',
      note: 'Die Zeile führt zum Set, nur der Pfeil klappt auf. Wird ein Set geöffnet, zeigt der Baum den Weg dorthin.',
      Example: () => <Tree />,
    },
    {
      title: 'Gefiltert',
      note: 'Solange ein Suchtext den Baum filtert, steht alles offen.',
      // Differs from the example above only in allOpen, which goes straight to the tree and leaves
      // the state from the expansion hook as it is.
      Example: () => <Tree allOpen />,
    },
  ],
};

export default page;

/**
 * The type argument adds an optional due count to the fields of a tree node, which lets the badge
 * callback read set.due without a cast.
 */
type CardSet = SidebarTreeNode<{ due?: number }>;

/**
 * Stands below the page object that leads to it, which works because Tree reads it on rendering,
 * after the module has run. The data covers three levels, a label too long for one row, and sets
 * without a due count, for which the badge callback returns undefined.
 */
const SETS: CardSet[] = [
  {
    id: 'zivilrecht',
    label: 'Zivilrecht',
    children: [
      {
        id: 'bgb-at',
        label: 'BGB Allgemeiner Teil',
        children: [
          { id: 'anfechtung', label: 'Anfechtung', due: 12 },
          { id: 'stellvertretung', label: 'Stellvertretung und Vertretungsmachtsüberschreitung', due: 3 },
        ],
      },
      { id: 'schuldrecht', label: 'Schuldrecht', due: 41 },
    ],
  },
  { id: 'strafrecht', label: 'Strafrecht', children: [{ id: 'diebstahl', label: 'Diebstahl' }] },
  { id: 'grundrechte', label: 'Grundrechte', due: 8 },
];

function Tree({ allOpen }: { allOpen?: boolean }) {
  // Starts on a set two levels down, inside bgb-at, which is inside zivilrecht, so the way to a
  // nested set can be seen at once.
  const [activeId, setActiveId] = useState('anfechtung');
  // The hook gets the same nodes and active id as the tree below. Its result serves two controls:
  // setOpen answers the arrow of a single row, while toggleAll and allCollapsed drive the one
  // button in the group header.
  const { expanded, setOpen, allCollapsed, toggleAll } = useSidebarTreeExpansion(SETS, activeId);

  return (
    <SidebarProvider className="min-h-0">
      <Sidebar collapsible="none" aria-label="Sets" className="rounded-xl border py-2">
        <SidebarGroup>
          <SidebarGroupHeader>
            <SidebarGroupLabel>Sets</SidebarGroupLabel>
            <SidebarGroupAction
              aria-label={allCollapsed ? 'Alle aufklappen' : 'Alle zuklappen'}
              onClick={toggleAll}
            >
              {allCollapsed ? <ChevronsUpDown /> : <ChevronsDownUp />}
            </SidebarGroupAction>
          </SidebarGroupHeader>
          <SidebarTree
            nodes={SETS}
            activeId={activeId}
            expanded={expanded}
            onOpenChange={setOpen}
            allOpen={allOpen}
            childrenLabel="Untersets"
            icon={(_set, open) => (open ? <FolderOpen /> : <Folder />)}
            badge={(set) => set.due && <SidebarMenuBadge>{set.due}</SidebarMenuBadge>}
            renderLink={(set, content) => (
              <button type="button" onClick={() => setActiveId(set.id)}>
                {content}
              </button>
            )}
          />
        </SidebarGroup>
      </Sidebar>
    </SidebarProvider>
  );
}
