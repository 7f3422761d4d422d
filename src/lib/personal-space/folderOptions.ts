import type { ComboboxOption } from '@veltrana/design-system/combobox';
import type { FileTreeNode } from '@veltrana/shared/personal-space/records';

/** Stands for the top level wherever a folder is chosen. */
export const ROOT_FOLDER_OPTION_ID = 'root';

/** Every folder with its path, in the order of the tree. An excluded one disables all that lies inside. */
export function buildFolderOptions(
  nodes: readonly FileTreeNode[],
  excludedIds: ReadonlySet<string> = new Set(),
): ComboboxOption[] {
  const walk = (level: readonly FileTreeNode[], path: string, isInExcluded: boolean): ComboboxOption[] =>
    level.flatMap(({ children, id, name }) => {
      const label = path + name;
      const disabled = isInExcluded || excludedIds.has(id);
      return [{ value: id, label, disabled }, ...walk(children, `${label} › `, disabled)];
    });
  return walk(nodes, '', false);
}
