import { Button } from '@veltrana/design-system/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { Ellipsis } from 'lucide-react';
import type { ReactNode } from 'react';

type ActionsMenuProps = {
  label: string;
  /** `page`: beside the buttons of a page's head. */
  place?: 'page' | 'row';
  /** The menu's items. */
  children: ReactNode;
};

/** Holds what can be done with a thing, besides the obvious. */
export function ActionsMenu({ label, place = 'row', children }: ActionsMenuProps) {
  const isInRow = place === 'row';
  return (
    <DropdownMenu modal={false}>
      <DropdownMenuTrigger asChild>
        <Button
          type="button"
          variant={isInRow ? 'ghost' : 'subtle'}
          size={isInRow ? 'icon-sm' : 'icon'}
          aria-label={label}
          className={isInRow ? 'text-icon hover:text-foreground' : undefined}
        >
          <Ellipsis aria-hidden />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">{children}</DropdownMenuContent>
    </DropdownMenu>
  );
}
