import { Link } from '@tanstack/react-router';
import {
  SidebarGroup,
  SidebarGroupAction,
  SidebarGroupContent,
  SidebarGroupHeader,
  SidebarGroupLabel,
  SidebarMenu,
  SidebarMenuEmpty,
  SidebarMenuSkeleton,
} from '@veltrana/design-system/sidebar';
import { SidebarTree, type SidebarTreeNode } from '@veltrana/design-system/sidebar-tree';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import {
  ChevronsDownUp,
  ChevronsUpDown,
  Folder,
  FolderOpen,
  Layers,
  type LucideIcon,
  Plus,
} from 'lucide-react';
import { type ReactNode, useEffect, useMemo } from 'react';

import { usePathname } from '@/hooks/usePathname';
import { useFlashcardsSetTree } from '@/lib/flashcards/queries';
import { useFlashcardsSetEditorStore } from '@/stores/flashcards/flashcardsSetEditor.store';
import { useFlashcardsSidebarStore } from '@/stores/flashcards/flashcardsSidebar.store';

import { getExpandableSetIds, toSidebarTreeNodes } from './setTreeNodes';

export function FlashcardsSidebarSetTree({ activeSetId }: { activeSetId: string | undefined }) {
  const { isError, isPending, sets } = useFlashcardsSetTree();
  useExpandSetTreeForRoute();
  const nodes = useMemo(() => toSidebarTreeNodes(sets), [sets]);
  const { expandedIds, setExpanded, setExpandedIds } = useFlashcardsSidebarStore();
  const createSet = useFlashcardsSetEditorStore((store) => store.handleUpsertFlashcardsSet);

  const expandableIds = getExpandableSetIds(nodes);
  const isAllCollapsed = !expandableIds.some((id) => expandedIds.has(id));

  return (
    <SidebarGroup>
      <SidebarGroupHeader>
        <SidebarGroupLabel>Sets</SidebarGroupLabel>
        {expandableIds.length > 0 && (
          <GroupAction
            icon={isAllCollapsed ? ChevronsUpDown : ChevronsDownUp}
            label={isAllCollapsed ? 'Alle aufklappen' : 'Alle zuklappen'}
            onClick={() => setExpandedIds(isAllCollapsed ? expandableIds : [])}
          />
        )}
        <GroupAction icon={Plus} label="Set erstellen" onClick={() => createSet()} />
      </SidebarGroupHeader>
      <SidebarGroupContent>
        {isPending ? (
          <SidebarMenu aria-busy aria-label="Sets werden geladen">
            <SidebarMenuSkeleton />
            <SidebarMenuSkeleton width="55%" />
            <SidebarMenuSkeleton width="65%" />
          </SidebarMenu>
        ) : nodes.length > 0 ? (
          <SidebarTree
            nodes={nodes}
            activeId={activeSetId}
            expanded={expandedIds}
            onOpenChange={setExpanded}
            icon={renderIcon}
            renderLink={renderLink}
            childrenLabel="Untersets"
          />
        ) : (
          <SidebarMenu>
            <SidebarMenuEmpty>
              {isError ? 'Sets konnten nicht geladen werden.' : 'Noch keine Sets.'}
            </SidebarMenuEmpty>
          </SidebarMenu>
        )}
      </SidebarGroupContent>
    </SidebarGroup>
  );
}

/** Opens the branches down to the set whose page is open. */
function useExpandSetTreeForRoute() {
  const pathname = usePathname();
  const { byId } = useFlashcardsSetTree();
  const updateExpansion = useFlashcardsSidebarStore((store) => store.updateExpansionForRoute);
  useEffect(() => {
    if (byId.size > 0) updateExpansion(pathname, byId);
  }, [byId, pathname, updateExpansion]);
}

function renderIcon({ children = [] }: SidebarTreeNode, isOpen: boolean) {
  const Icon = children.length === 0 ? Layers : isOpen ? FolderOpen : Folder;
  return <Icon aria-hidden />;
}

function renderLink({ id }: SidebarTreeNode, content: ReactNode) {
  return (
    <Link to="/flashcards/sets/$setId" params={{ setId: id }}>
      {content}
    </Link>
  );
}

type GroupActionProps = { icon: LucideIcon; label: string; onClick: () => void };

function GroupAction({ icon: Icon, label, onClick }: GroupActionProps) {
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <SidebarGroupAction type="button" aria-label={label} onClick={onClick}>
          <Icon aria-hidden />
        </SidebarGroupAction>
      </TooltipTrigger>
      <TooltipContent>{label}</TooltipContent>
    </Tooltip>
  );
}
