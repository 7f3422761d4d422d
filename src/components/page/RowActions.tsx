import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { Ellipsis } from 'lucide-react';
import type { ReactNode } from 'react';

type RowActionsProps = {
  label: string;
  /** The entries. Asked for when the menu opens. */
  children: () => ReactNode;
};

/** The button at the end of a row, above whatever makes the row a link. */
export function RowActions({ label, children: renderEntries }: RowActionsProps) {
  return (
    <DropdownMenu>
      <DropdownMenuTrigger asChild>
        <TooltipIconButton
          icon={<Ellipsis aria-hidden className="text-icon" />}
          label={label}
          tooltip="Mehr"
          className="z-10"
        />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        <Entries render={renderEntries} />
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

function Entries({ render }: { render: () => ReactNode }) {
  return render();
}
