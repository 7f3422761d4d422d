import { Link } from '@tanstack/react-router';
import type { SidebarTreeNode } from '@veltrana/design-system/sidebar-tree';
import { Folder, FolderOpen, Layers } from 'lucide-react';
import { type ReactNode, useEffect, useMemo } from 'react';

import { SidebarTreeGroup } from '@/components/app-shell/sidebar/SidebarTreeGroup';
import { usePathname } from '@/hooks/usePathname';
import { isAwaited, isMissing } from '@/lib/api/loadable';
import { useFlashcardsSetTree } from '@/lib/flashcards/queries';
import { useFlashcardsSetEditorStore } from '@/stores/flashcards/flashcardsSetEditor.store';
import { useFlashcardsSidebarStore } from '@/stores/flashcards/flashcardsSidebar.store';

import { getExpandableSetIds, toSidebarTreeNodes } from './setTreeNodes';

export function FlashcardsSidebarSetTree({ activeSetId }: { activeSetId: string | undefined }) {
  const query = useFlashcardsSetTree();
  const { sets } = query;
  useExpandSetTreeForRoute();
  const nodes = useMemo(() => toSidebarTreeNodes(sets), [sets]);
  const { expandedIds, setExpanded, setExpandedIds } = useFlashcardsSidebarStore();
  const createSet = useFlashcardsSetEditorStore((store) => store.handleUpsertFlashcardsSet);

  const expandableIds = getExpandableSetIds(nodes);
  const isAllCollapsed = !expandableIds.some((id) => expandedIds.has(id));

  return (
    <SidebarTreeGroup
      title="Sets"
      loading={isAwaited(query) && { label: 'Sets werden geladen', widths: ['70%', '55%', '65%'] }}
      empty={isMissing(query) ? 'Sets konnten nicht geladen werden.' : 'Noch keine Sets.'}
      isAllClosed={isAllCollapsed}
      onToggleAll={() => setExpandedIds(isAllCollapsed ? expandableIds : [])}
      create={{ label: 'Set erstellen', onClick: () => createSet() }}
      nodes={nodes}
      activeId={activeSetId}
      expanded={expandedIds}
      onOpenChange={setExpanded}
      icon={renderIcon}
      renderLink={renderLink}
      childrenLabel="Untersets"
    />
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
