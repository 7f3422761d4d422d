import { Button } from '@veltrana/design-system/button';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import type { ReactNode } from 'react';

import { FlashcardShortcut } from '../../flashcards/view/FlashcardView';

type ReviewNavButtonProps = {
  label: string;
  onClick: () => void;
  disabled?: boolean;
  /** The key that does the same. The review listens for it. */
  shortcut?: keyof typeof KEY_CAPS;
  children: ReactNode; // the icon
};

const KEY_CAPS = { ArrowLeft: '←', ArrowRight: '→' };

export function ReviewNavButton({ label, onClick, disabled, shortcut, children }: ReviewNavButtonProps) {
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button
          type="button"
          variant="secondary"
          size="icon"
          aria-label={label}
          aria-keyshortcuts={shortcut}
          disabled={disabled}
          onClick={onClick}
        >
          {children}
        </Button>
      </TooltipTrigger>
      <TooltipContent>
        <span className="flex items-center gap-2">
          {label}
          {shortcut && <FlashcardShortcut variant="inverse">{KEY_CAPS[shortcut]}</FlashcardShortcut>}
        </span>
      </TooltipContent>
    </Tooltip>
  );
}
