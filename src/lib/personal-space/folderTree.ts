import { findPath, type SidebarTreeNode } from '@veltrana/design-system/sidebar-tree';
import type { FileTreeNode } from '@veltrana/shared/personal-space/records';

export function toTreeNodes(folders: readonly FileTreeNode[]): SidebarTreeNode[] {
  return folders.map(({ children, id, name }) => ({ id, label: name, children: toTreeNodes(children) }));
}

/** From the top down; none for what is not in the tree. */
export function findAncestorIds(nodes: readonly SidebarTreeNode[], id: string | null): string[] {
  return (id !== null && findPath(nodes, id)) || [];
}

export function findFolder(folders: readonly FileTreeNode[], id: string): FileTreeNode | undefined {
  for (const folder of folders) {
    const found = folder.id === id ? folder : findFolder(folder.children, id);
    if (found) return found;
  }
  return undefined;
}

export function isInTree(folders: readonly FileTreeNode[], id: string): boolean {
  return findFolder(folders, id) !== undefined;
}

/** Where something can move: not into itself, and so not into what lies inside. */
export function withoutFolders(folders: readonly FileTreeNode[], ids: ReadonlySet<string>): FileTreeNode[] {
  return folders
    .filter(({ id }) => !ids.has(id))
    .map((folder) => ({ ...folder, children: withoutFolders(folder.children, ids) }));
}

/** Folders whose name holds the text, each with the way that leads there. */
export function searchTree(nodes: readonly SidebarTreeNode[], text: string): SidebarTreeNode[] {
  const query = text.trim().toLowerCase();
  if (query === '') return [...nodes];
  return nodes.flatMap((node) => {
    const children = searchTree(node.children ?? [], query);
    return children.length > 0 || node.label.toLowerCase().includes(query) ? [{ ...node, children }] : [];
  });
}
