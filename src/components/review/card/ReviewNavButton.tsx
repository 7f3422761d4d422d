import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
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
    <TooltipIconButton
      variant="secondary"
      size="icon"
      icon={children}
      label={label}
      tooltip={
        <span className="flex items-center gap-2">
          {label}
          {shortcut && <FlashcardShortcut variant="inverse">{KEY_CAPS[shortcut]}</FlashcardShortcut>}
        </span>
      }
      aria-keyshortcuts={shortcut}
      disabled={disabled}
      onClick={onClick}
    />
  );
}
