import { useParams } from '@tanstack/react-router';
import {
  SidebarGroup,
  SidebarMenu,
  SidebarMenuBadge,
  SidebarSeparator,
} from '@veltrana/design-system/sidebar';
import { useSidebarTreeExpansion } from '@veltrana/design-system/sidebar-tree';
import { Bookmark, Folder, FolderOpen, History, LibraryBig } from 'lucide-react';
import { type ReactNode, useMemo } from 'react';

import { LevelTwoSidebar } from '@/components/app-shell/sidebar/LevelTwoSidebar';
import { SidebarNavLink } from '@/components/app-shell/sidebar/SidebarNavLink';
import { SidebarTreeGroup } from '@/components/app-shell/sidebar/SidebarTreeGroup';
import { TreeLink } from '@/components/app-shell/sidebar/TreeLink';
import { definitionsPath } from '@/lib/library/definitions';
import { LIBRARY_KINDS } from '@/lib/library/kinds';
import { getItemPath, libraryPath } from '@/lib/library/libraryPaths';
import { useBookmarkCount, useLibrary } from '@/lib/library/LibraryProvider';
import { useDefinitionBySlug, useDefinitionCounts } from '@/lib/library/queries';

import {
  buildLibraryTree,
  findNodeIdForContent,
  type LibraryTreeNode,
  resolveActiveNodeId,
} from './libraryTree';
import { useLibrarySubPath } from './useLibrarySubPath';

type ActiveContent = {
  /** Of the content whose page is open. */
  activeContentId?: string;
};

export function LibrarySidebar({ activeContentId }: ActiveContent) {
  return (
    <LevelTwoSidebar title="Bibliothek" firstStepsSection="library">
      <LibrarySidebarContent activeContentId={activeContentId} />
    </LevelTwoSidebar>
  );
}

export function LibrarySidebarContent({ activeContentId }: ActiveContent) {
  const subPath = useLibrarySubPath();
  const isAt = (path: string) => !activeContentId && subPath === path;

  return (
    <>
      <SidebarGroup>
        <SidebarMenu>
          <SidebarNavLink icon={LibraryBig} label="Alle Inhalte" to="/library" isActive={isAt('')} />
          <SidebarNavLink
            icon={Bookmark}
            label="Gemerkt"
            to="/library/favorites"
            isActive={isAt('favorites')}
          >
            <BookmarkCountBadge />
          </SidebarNavLink>
          <SidebarNavLink icon={History} label="Verlauf" to="/library/history" isActive={isAt('history')} />
        </SidebarMenu>
      </SidebarGroup>
      <SidebarSeparator />
      <LibraryTree activeContentId={activeContentId} subPath={subPath} />
    </>
  );
}

function BookmarkCountBadge() {
  const count = useShownBookmarkCount();
  if (!count) return null;
  return (
    <SidebarMenuBadge>
      {count}
      <span className="sr-only"> gemerkt</span>
    </SidebarMenuBadge>
  );
}

/** Nothing until the bookmarks are known, and whether the library still has what they mean. */
export function useShownBookmarkCount() {
  const { bookmarks, state } = useLibrary();
  const count = useBookmarkCount();
  return bookmarks.canToggle && state.status === 'success' ? count : undefined;
}

function LibraryTree({ activeContentId, subPath }: ActiveContent & { subPath: string }) {
  const { state } = useLibrary();
  const { data: definitionCounts } = useDefinitionCounts();
  const catalog = state.status === 'success' ? state.catalog : null;
  const nodes = useMemo(
    () => (catalog ? buildLibraryTree(catalog, definitionCounts) : []),
    [catalog, definitionCounts],
  );
  const activeDefinitionsNode = useActiveDefinitionsNode();
  const activeId = useMemo(
    () =>
      activeContentId
        ? findNodeIdForContent(nodes, activeContentId)
        : (activeDefinitionsNode ?? resolveActiveNodeId(nodes, subPath)),
    [activeContentId, activeDefinitionsNode, nodes, subPath],
  );
  const { expanded, setOpen, allCollapsed, toggleAll } = useSidebarTreeExpansion(nodes, activeId);

  return (
    <SidebarTreeGroup
      title="Rechtsgebiete"
      loading={
        state.status === 'pending' && {
          label: 'Rechtsgebiete laden',
          widths: ['60%', '80%', '55%', '70%', '65%'],
        }
      }
      empty={state.status === 'error' ? 'Rechtsgebiete konnten nicht geladen werden.' : undefined}
      isAllClosed={allCollapsed}
      onToggleAll={toggleAll}
      nodes={nodes}
      activeId={activeId}
      expanded={expanded}
      onOpenChange={setOpen}
      icon={renderTreeIcon}
      renderLink={renderTreeLink}
      childrenLabel="Unterpunkte"
    />
  );
}

/** On a definition's page, the definitions of its legal area. */
function useActiveDefinitionsNode() {
  const slug = useParams({ strict: false, select: (params) => params.slug });
  const { data: definition } = useDefinitionBySlug(slug);
  const { mainCategory, legalArea } = definition?.breadcrumb ?? {};
  return mainCategory && legalArea && definitionsPath(`${mainCategory.slug}/${legalArea.slug}`);
}

function renderTreeLink({ id, item }: LibraryTreeNode, content: ReactNode) {
  return <TreeLink to={item ? getItemPath(item) : libraryPath(id)}>{content}</TreeLink>;
}

function renderTreeIcon({ icon, item }: LibraryTreeNode, isOpen: boolean) {
  const Icon = icon ?? (item ? LIBRARY_KINDS[item.kind].icon : isOpen ? FolderOpen : Folder);
  return <Icon aria-hidden />;
}
