import { collectBranchIds, type SidebarTreeNode } from '@veltrana/design-system/sidebar-tree';

type SetNode = { id: string; name: string; deletedAt: Date | null; children: readonly SetNode[] };

/** What lies in the trash is left out, with all that is inside. */
export function toSidebarTreeNodes(sets: readonly SetNode[]): SidebarTreeNode[] {
  return sets
    .filter(({ deletedAt }) => deletedAt === null)
    .map(({ children, id, name }) => ({ id, label: name, children: toSidebarTreeNodes(children) }));
}

/** The sets that have others inside, in reading order. */
export function getExpandableSetIds(nodes: readonly SidebarTreeNode[]): string[] {
  return collectBranchIds(nodes);
}
