/*
 * Draws one named group of a sidebar: a header with its buttons, and below it a loading picture, a
 * line for the empty case, or the tree. It keeps no state: the caller says whether all branches
 * are closed and does the toggling. Props it does not use itself go on to the tree unchanged.
 */
import {
  SidebarGroup,
  SidebarGroupAction,
  SidebarGroupContent,
  SidebarGroupHeader,
  SidebarGroupLabel,
  SidebarMenu,
  SidebarMenuEmpty,
} from '@veltrana/design-system/sidebar';
import { SidebarTree } from '@veltrana/design-system/sidebar-tree';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { ChevronsDownUp, ChevronsUpDown, type LucideIcon, Plus } from 'lucide-react';
import type { ComponentProps } from 'react';

import { SidebarMenuLoading } from './SidebarMenuLoading';

/**
 * Adds the group's own props to those of the tree, so `nodes` and the rest are typed by the tree
 * itself.
 */
type SidebarTreeGroupProps<Extra> = ComponentProps<typeof SidebarTree<Extra>> & {
  title: string;
  /** What holds the tree's place, as long as it is loaded. */
  loading: ComponentProps<typeof SidebarMenuLoading> | false;
  /** Stands where the tree has no nodes. */
  empty?: string;
  isAllClosed: boolean;
  onToggleAll: () => void;
  create?: Omit<GroupButtonProps, 'icon'>;
};

/** A tree below its name, with a button that opens or closes all branches. */
export function SidebarTreeGroup<Extra>({
  title,
  loading,
  empty,
  isAllClosed,
  onToggleAll,
  create,
  ...tree
}: SidebarTreeGroupProps<Extra>) {
  // Looking at the top level is enough, since a deeper branch always hangs below a top node that
  // has children. An empty `children` array has length 0 and does not count.
  const hasBranches = tree.nodes.some(({ children }) => children?.length);
  // Loading wins over the empty text, so no one reads that there is nothing while nodes are still
  // on their way. Without an `empty` text, a tree of no nodes is still handed to `SidebarTree`.
  // The create button stays during loading; the toggle waits for the nodes.
  return (
    <SidebarGroup>
      <SidebarGroupHeader>
        <SidebarGroupLabel>{title}</SidebarGroupLabel>
        {!loading && hasBranches && (
          <GroupButton
            icon={isAllClosed ? ChevronsUpDown : ChevronsDownUp}
            label={isAllClosed ? 'Alle aufklappen' : 'Alle zuklappen'}
            onClick={onToggleAll}
          />
        )}
        {create && <GroupButton icon={Plus} {...create} />}
      </SidebarGroupHeader>
      <SidebarGroupContent>
        {loading ? (
          <SidebarMenuLoading {...loading} />
        ) : empty && tree.nodes.length === 0 ? (
          <SidebarMenu>
            <SidebarMenuEmpty>{empty}</SidebarMenuEmpty>
          </SidebarMenu>
        ) : (
          <SidebarTree {...tree} />
        )}
      </SidebarGroupContent>
    </SidebarGroup>
  );
}

type GroupButtonProps = { icon: LucideIcon; label: string; onClick: () => void };

function GroupButton({ icon: Icon, label, onClick }: GroupButtonProps) {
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
