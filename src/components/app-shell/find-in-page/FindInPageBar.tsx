/*
 * Draws the search field, the match counter and the buttons for stepping and closing, and keeps no
 * state itself. Query, total and position come in as props, and typing, stepping and closing go
 * out through callbacks. Enter, Shift+Enter and Escape in the field lead to the same callbacks as
 * the buttons. The outer element carries `data-find-ignore`, by which the controller's Escape
 * listener on `window` knows that a key was pressed inside the bar.
 */
import { ButtonGroup } from '@veltrana/design-system/button-group';
import { InputGroup, InputGroupAddon, InputGroupInput } from '@veltrana/design-system/input-group';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronDown, ChevronUp, Search, X } from 'lucide-react';
import type { ComponentProps, KeyboardEvent } from 'react';

import { getDesktopBridge } from '@/lib/desktop/bridge';
import { formatFindCounter } from '@/lib/find-in-page/formatFindCounter';

type FindInPageBarProps = ComponentProps<'div'> & {
  query: string;
  onQueryChange: (query: string) => void;
  total: number;
  activeIndex: number;
  /** There are more matches than `total`. */
  capped?: boolean;
  /** The query has not been searched yet. */
  pending?: boolean;
  onNext: () => void;
  onPrevious: () => void;
  onClose: () => void;
  inputProps?: ComponentProps<'input'>;
};

const LABEL = 'Auf der Seite suchen';

export function FindInPageBar({
  query,
  onQueryChange,
  total,
  activeIndex,
  capped = false,
  pending = false,
  onNext,
  onPrevious,
  onClose,
  inputProps,
  className,
  ...props
}: FindInPageBarProps) {
  const hasMatches = total > 0;
  // A total of 0 is held back while the search is pending, so that it isn't mistaken for an
  // answer. A total of 3 shows even then, and an empty query shows nothing.
  const isAnswered = query !== '' && (hasMatches || !pending);
  const shortcuts = getDesktopBridge()?.platform.platform === 'win32' ? WINDOWS_SHORTCUTS : MAC_SHORTCUTS;

  function handleKey(event: KeyboardEvent<HTMLInputElement>) {
    // `onKeyDown` stands after the spread `inputProps` below and replaces the caller's handler,
    // which therefore has to be called from here.
    inputProps?.onKeyDown?.(event);
    // While an input method composes a character, Enter and Escape belong to it and must neither
    // step nor close.
    if (event.nativeEvent.isComposing) return;
    if (event.key === 'Enter') {
      event.preventDefault();
      // The keys work at 0 matches too, where the buttons are disabled, so both callbacks must
      // cope with that.
      if (event.shiftKey) onPrevious();
      else onNext();
    }
    if (event.key === 'Escape') {
      event.preventDefault();
      onClose();
    }
  }

  return (
    <div
      role="search"
      aria-label={LABEL}
      data-slot="find-bar"
      data-find-ignore=""
      className={mergeClassNames(
        'flex w-96 items-center gap-1.5 rounded-full border bg-background p-1.5 shadow-lg',
        className,
      )}
      {...props}
    >
      <InputGroup variant="pill" className="flex-1">
        <InputGroupAddon>
          <Search aria-hidden />
        </InputGroupAddon>
        <InputGroupInput
          type="text"
          aria-label={LABEL}
          placeholder={LABEL}
          autoComplete="off"
          spellCheck={false}
          enterKeyHint="search"
          value={query}
          onChange={(event) => onQueryChange(event.target.value)}
          {...inputProps}
          onKeyDown={handleKey}
        />
        <InputGroupAddon align="inline-end">
          <span
            role="status"
            aria-live="polite"
            data-slot="find-bar-counter"
            className={mergeClassNames(
              'text-xs tabular-nums',
              hasMatches ? 'text-foreground' : 'text-muted-foreground',
            )}
          >
            {isAnswered && formatFindCounter(activeIndex, capped, total)}
          </span>
        </InputGroupAddon>
      </InputGroup>
      <ButtonGroup aria-label="Treffer">
        <FindBarButton
          icon={<ChevronUp />}
          label="Vorheriger Treffer"
          shortcut={shortcuts.previous}
          disabled={!hasMatches}
          onClick={onPrevious}
        />
        <FindBarButton
          icon={<ChevronDown />}
          label="Nächster Treffer"
          shortcut={shortcuts.next}
          disabled={!hasMatches}
          onClick={onNext}
        />
      </ButtonGroup>
      <FindBarButton icon={<X />} label="Schließen" shortcut="Esc" variant="ghost" onClick={onClose} />
    </div>
  );
}

// Those of the program's menu.
const MAC_SHORTCUTS = { next: '⌘G', previous: '⇧⌘G' };
/**
 * Read when the bar renders, after the module has run to its end, so it may stand below the
 * component.
 */
const WINDOWS_SHORTCUTS = { next: 'F3', previous: 'Umschalt+F3' };

type FindBarButtonProps = ComponentProps<typeof TooltipIconButton> & { shortcut: string };

/**
 * `props` comes last, so the close button's `ghost` wins over `subtle`. A tooltip reads, for
 * example, "Nächster Treffer (F3)".
 */
function FindBarButton({ shortcut, ...props }: FindBarButtonProps) {
  return <TooltipIconButton variant="subtle" tooltip={`${props.label} (${shortcut})`} {...props} />;
}
