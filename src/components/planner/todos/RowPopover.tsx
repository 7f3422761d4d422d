import { Popover, PopoverContent, PopoverTrigger } from '@veltrana/design-system/popover';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { type ReactNode, useState } from 'react';

type RowPopoverProps = {
  icon: ReactNode;
  /** Of the button, for screen readers. */
  name: string;
  tooltip: string;
  children: (close: () => void) => ReactNode;
  className?: string;
};

/** Sets one fact of a row. With a mouse, its button shows only on the row that is pointed at. */
export function RowPopover({ icon, name, tooltip, children, className }: RowPopoverProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <Popover open={isOpen} onOpenChange={setIsOpen}>
      <PopoverTrigger asChild>
        <TooltipIconButton
          icon={icon}
          label={name}
          tooltip={tooltip}
          className="text-icon hover:text-foreground lg:opacity-0 lg:group-focus-within/item:opacity-100 lg:group-hover/item:opacity-100 lg:aria-expanded:opacity-100 lg:[@media(hover:none)]:opacity-100"
        />
      </PopoverTrigger>
      <PopoverContent align="end" collisionPadding={12} className={className} aria-label={name}>
        {children(() => setIsOpen(false))}
      </PopoverContent>
    </Popover>
  );
}
