import { Button } from '@veltrana/design-system/button';
import { Ellipsis } from 'lucide-react';

import { ActionMenu, type ActionMenuItem } from '@/components/page/ActionMenu';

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
  label,
  sheetTitle,
  sheetDescription,
  trigger = 'row',
}: CollectionItemActionMenuProps) {
  const isInRow = trigger === 'row';
  if (actions.length === 0 && typeof actions !== 'function') return null;
  return (
    <ActionMenu
      trigger={
        <Button
          type="button"
          variant="ghost"
          size={isInRow ? 'icon-sm' : 'icon'}
          aria-label={label}
          className={isInRow ? 'z-10' : '-mr-2'} // above the link that the row is
        >
          <Ellipsis aria-hidden className="text-icon" />
        </Button>
      }
      tooltip="Mehr"
      label={label}
      title={sheetTitle}
      description={sheetDescription}
      getActions={typeof actions === 'function' ? actions : () => actions}
    />
  );
}
