import type { SidebarTreeNode } from '@veltrana/design-system/sidebar-tree';

import { type LearningPathArea, OTHER_LEARNING_PATHS_GROUP_ID } from '@/lib/learning-paths/learningPathAreas';

/** The legal areas with their paths; what is only announced can't be opened, and so isn't in it. */
export function toLegalFieldTreeNodes(areas: readonly LearningPathArea[]): SidebarTreeNode[] {
  return areas
    .filter(({ id }) => id !== OTHER_LEARNING_PATHS_GROUP_ID)
    .map(({ id, paths, title }) => ({
      id,
      label: title,
      children: paths
        .filter(({ comingSoon }) => !comingSoon)
        .map((path) => ({ id: path.id, label: path.title })),
    }));
}
