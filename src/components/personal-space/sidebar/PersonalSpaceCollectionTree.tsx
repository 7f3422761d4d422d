/*
 * Shows the folder tree in the sidebar and keeps it in step with the open folder. The file tree
 * query is turned into nodes, the ancestors of the active folder are looked up in them, and an
 * effect reveals those ancestors in the shared expansion store. SidebarTreeGroup then draws the
 * nodes from that store and reports openings and closings back to it.
 */
import { collectBranchIds, type SidebarTreeNode } from '@veltrana/design-system/sidebar-tree';
import { Folder, FolderOpen } from 'lucide-react';
import { type ReactNode, useEffect, useMemo } from 'react';

import { SidebarTreeGroup } from '@/components/app-shell/sidebar/SidebarTreeGroup';
import { TreeLink } from '@/components/app-shell/sidebar/TreeLink';
import { isAwaited, isMissing } from '@/lib/api/loadable';
import { linkToCollection } from '@/lib/personal-space/breadcrumbs';
import { findAncestorIds, toTreeNodes } from '@/lib/personal-space/folderTree';
import { useFileTree } from '@/lib/personal-space/queries';
import { useNameDialogActions } from '@/stores/personal-space/nameDialog.store';
import { useCollectionTreeExpansionStore } from '@/stores/personal-space/treeExpansion.store';

/** All folders. The one that is open is always in sight. */
export function PersonalSpaceCollectionTree({ activeId }: { activeId: string | null }) {
  const query = useFileTree();
  const tree = query.data;
  const nodes = useMemo(() => toTreeNodes(tree ?? []), [tree]);
  const ancestors = useMemo(() => findAncestorIds(nodes, activeId), [activeId, nodes]);
  const { expanded, reveal, setAll, setOpen } = useCollectionTreeExpansionStore();
  const { openCreateDialog } = useNameDialogActions();

  // Joined into a string so that the effect compares content, not array identity: a refetch that
  // yields the same ancestors does not reopen a folder the user has closed. Ids must not contain
  // spaces, since the effect splits at them.
  const path = ancestors.join(' ');
  useEffect(() => {
    // The check is needed because splitting an empty string gives one empty id, not an empty list.
    if (path !== '') reveal(path.split(' '));
  }, [path, reveal]);

  const expandableIds = collectBranchIds(nodes);
  // Ancestors of the active folder do not count as open. With ancestors [a] and expanded {a} this
  // is true, and the toggle opens every branch; with {a, c} it is false, and the toggle closes all
  // but a. A tree without branches counts as closed.
  const isAllClosed = expandableIds.every((id) => ancestors.includes(id) || !expanded.has(id));

  return (
    <SidebarTreeGroup
      title="Collections"
      loading={isAwaited(query) && { label: 'Collections laden', widths: ['60%', '80%', '55%', '70%'] }}
      empty={isMissing(query) ? 'Collections nicht geladen' : 'Noch keine Collections'}
      isAllClosed={isAllClosed}
      onToggleAll={() => setAll(isAllClosed ? expandableIds : ancestors)}
      create={{
        label: 'Collection erstellen',
        // A null parent puts the new folder at the top level, whichever folder is active.
        onClick: () => openCreateDialog({ itemType: 'folder', parentId: null }),
      }}
      nodes={nodes}
      activeId={activeId ?? undefined}
      expanded={expanded}
      onOpenChange={setOpen}
      icon={renderFolderIcon}
      renderLink={renderLink}
      childrenLabel="Untercollections"
    />
  );
}

export function renderFolderIcon(_node: SidebarTreeNode, isOpen: boolean) {
  const Icon = isOpen ? FolderOpen : Folder;
  return <Icon aria-hidden />;
}

function renderLink({ id }: SidebarTreeNode, content: ReactNode) {
  return <TreeLink {...linkToCollection(id)}>{content}</TreeLink>;
}
