import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import type { LucideIcon } from 'lucide-react';
import { type ComponentProps, Fragment } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';

import { MenuSheet } from './MenuSheet';

export type ActionMenuItem = {
  id: string;
  label: string;
  icon: LucideIcon;
  onSelect: () => void;
  disabled?: boolean;
  destructive?: boolean;
  /** Begins a new group. */
  separated?: boolean;
};

type ActionMenuProps = Omit<
  ComponentProps<typeof MenuSheet<ActionMenuItem>>,
  'getEntries' | 'renderEntry'
> & {
  /** Asked when the menu opens. */
  getActions: () => readonly ActionMenuItem[];
  /** Beside the trigger while it is pointed at. */
  tooltip?: string;
  /** Without it, the page behind the menu can still be scrolled and pressed. */
  modal?: boolean;
};

/** What can be done with a thing. On phones it is a sheet, which says what it is about. */
export function ActionMenu({ getActions, tooltip, modal, ...sheet }: ActionMenuProps) {
  const isMobile = useIsMobile();
  if (isMobile) return <MenuSheet getEntries={getActions} renderEntry={renderAction} {...sheet} />;

  const trigger = <DropdownMenuTrigger asChild>{sheet.trigger}</DropdownMenuTrigger>;
  return (
    <DropdownMenu modal={modal}>
      {tooltip ? (
        <Tooltip>
          <TooltipTrigger asChild>{trigger}</TooltipTrigger>
          <TooltipContent>{tooltip}</TooltipContent>
        </Tooltip>
      ) : (
        trigger
      )}
      <DropdownMenuContent align="end" aria-label={sheet.label}>
        <MenuItems getActions={getActions} />
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

function MenuItems({ getActions }: Pick<ActionMenuProps, 'getActions'>) {
  return getActions().map((action, index) => (
    <Fragment key={action.id}>
      {action.separated && index > 0 && <DropdownMenuSeparator />}
      <DropdownMenuItem
        disabled={action.disabled}
        variant={action.destructive ? 'destructive' : 'default'}
        onSelect={action.onSelect}
      >
        {renderAction(action)}
      </DropdownMenuItem>
    </Fragment>
  ));
}

function renderAction({ icon: Icon, label }: ActionMenuItem) {
  return (
    <>
      <Icon aria-hidden />
      <span>{label}</span>
    </>
  );
}
