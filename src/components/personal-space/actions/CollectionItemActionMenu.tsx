import { Button } from '@veltrana/design-system/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { Ellipsis, type LucideIcon } from 'lucide-react';
import { type ComponentProps, Fragment } from 'react';

import { MenuSheet } from '@/components/page/MenuSheet';
import { useIsMobile } from '@/hooks/use-mobile';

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

type CollectionItemActionMenuProps = {
  /** Long lists give a function, which is asked when the menu opens. */
  actions: readonly ActionMenuItem[] | (() => readonly ActionMenuItem[]);
  /** Accessible name. */
  label: string;
  /** On phones the menu is a sheet, which says what it is about. */
  sheetTitle: string;
  sheetDescription?: string;
  trigger?: 'header' | 'row';
};

export function CollectionItemActionMenu({
  actions,
  trigger = 'row',
  ...menu
}: CollectionItemActionMenuProps) {
  const isMobile = useIsMobile();
  const getActions = typeof actions === 'function' ? actions : () => actions;
  const Menu = isMobile ? ActionSheet : ActionDropdown;
  if (typeof actions !== 'function' && actions.length === 0) return null;
  return <Menu getActions={getActions} trigger={trigger} {...menu} />;
}

type MenuProps = Omit<CollectionItemActionMenuProps, 'actions' | 'trigger'> &
  Required<Pick<CollectionItemActionMenuProps, 'trigger'>> & { getActions: () => readonly ActionMenuItem[] };

function ActionDropdown({ getActions, label, trigger }: MenuProps) {
  return (
    <DropdownMenu>
      <Tooltip>
        <TooltipTrigger asChild>
          <DropdownMenuTrigger asChild>
            <MenuButton aria-label={label} trigger={trigger} />
          </DropdownMenuTrigger>
        </TooltipTrigger>
        <TooltipContent>Mehr</TooltipContent>
      </Tooltip>
      <DropdownMenuContent align="end" aria-label={label}>
        <DropdownEntries getActions={getActions} />
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

function DropdownEntries({ getActions }: Pick<MenuProps, 'getActions'>) {
  return (
    <>
      {getActions().map(
        ({ destructive, disabled, icon: Icon, id, label: text, onSelect, separated }, index) => (
          <Fragment key={id}>
            {separated && index > 0 && <DropdownMenuSeparator />}
            <DropdownMenuItem
              disabled={disabled}
              variant={destructive ? 'destructive' : 'default'}
              onSelect={onSelect}
            >
              <Icon aria-hidden />
              {text}
            </DropdownMenuItem>
          </Fragment>
        ),
      )}
    </>
  );
}

function ActionSheet({ getActions, label, sheetDescription, sheetTitle, trigger }: MenuProps) {
  return (
    <MenuSheet
      trigger={<MenuButton aria-label={label} trigger={trigger} />}
      label={label}
      title={sheetTitle}
      description={sheetDescription}
      getEntries={getActions}
      renderEntry={({ icon: Icon, label: text }) => (
        <>
          <Icon aria-hidden />
          <span>{text}</span>
        </>
      )}
    />
  );
}

type MenuButtonProps = ComponentProps<typeof Button> &
  Required<Pick<CollectionItemActionMenuProps, 'trigger'>>;

function MenuButton({ trigger, ...props }: MenuButtonProps) {
  const isInRow = trigger === 'row';
  return (
    <Button
      type="button"
      variant="ghost"
      size={isInRow ? 'icon-sm' : 'icon'}
      className={isInRow ? 'z-10' : '-mr-2'} // above the link that the row is
      {...props}
    >
      <Ellipsis aria-hidden className="text-icon" />
    </Button>
  );
}
