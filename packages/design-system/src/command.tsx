/*
 * Builds a search field and a listbox that act as one control while the focus stays in the field.
 * The caller decides which row is active; that CommandItem reports its element id to Command,
 * which hands it to the input and the list as aria-activedescendant. Enter is turned into a click
 * on the element with that id, so keyboard and pointer both end in the row's onChoose. Moving the
 * active row by arrow keys is left to the caller, for example through onKeyDown on Command.
 */
import { isComposing } from '@veltrana/utils/isComposing';
import { Search } from 'lucide-react';
import {
  type ComponentProps,
  createContext,
  type Dispatch,
  type KeyboardEvent,
  type ReactNode,
  type SetStateAction,
  use,
  useId,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react';

import { MENU_ITEM_BASE_CLASSES } from './dropdown-menu';
import { part } from './part';
import { mergeClassNames } from './utils';

/**
 * Kept apart from the active id: this value stays the same while the active row changes, so rows,
 * which read nothing else, need not render again for it.
 */
type ListContextValue = {
  listId: string;
  setActiveRowId: Dispatch<SetStateAction<string | undefined>>;
};

const ListContext = createContext<ListContextValue>({ listId: '', setActiveRowId: () => {} });

/** Screen readers follow this row while the focus stays where the text is typed. */
const ActiveRowContext = createContext<string | undefined>(undefined);

/** A search field that steers a list: one row is active, and Enter presses it. */
export function Command({ className, onKeyDown, ...props }: ComponentProps<'div'>) {
  const listId = useId();
  const [activeRowId, setActiveRowId] = useState<string>();
  const list = useMemo(() => ({ listId, setActiveRowId }), [listId]);

  function pressActiveRow(event: KeyboardEvent<HTMLDivElement>) {
    // The caller's handler goes first and can keep the key for itself by preventing the default.
    onKeyDown?.(event);
    // In an input a space is text, so it presses the active row only when the focus is elsewhere,
    // such as on the list.
    const presses =
      event.key === 'Enter' || (event.key === ' ' && !(event.target instanceof HTMLInputElement));
    // An Enter that confirms composed input, as in Japanese typing, must not choose a row.
    if (!presses || event.defaultPrevented || isComposing(event.nativeEvent)) return;
    // Prevented even without an active row, so that Enter does not submit a form around the field.
    event.preventDefault();
    if (activeRowId) document.getElementById(activeRowId)?.click();
  }

  return (
    <ListContext value={list}>
      <ActiveRowContext value={activeRowId}>
        <div
          data-slot="command"
          className={mergeClassNames('flex w-full flex-col overflow-hidden', className)}
          onKeyDown={pressActiveRow}
          {...props}
        />
      </ActiveRowContext>
    </ListContext>
  );
}

export function CommandInput({ className, ...props }: ComponentProps<'input'>) {
  const { listId } = use(ListContext);
  const activeRowId = use(ActiveRowContext);

  return (
    <div
      data-slot="command-input-wrapper"
      className="[&_svg]:text-icon flex shrink-0 items-center gap-2 border-b px-3 [&_svg]:size-4 [&_svg]:shrink-0"
    >
      <Search aria-hidden />
      <input
        type="text"
        role="combobox"
        autoComplete="off"
        autoCorrect="off"
        spellCheck={false}
        aria-autocomplete="list"
        aria-expanded
        aria-controls={listId}
        aria-activedescendant={activeRowId}
        data-slot="command-input"
        className={mergeClassNames(
          'h-10 min-w-0 flex-1 bg-transparent outline-none placeholder:text-placeholder max-lg:text-base',
          className,
        )}
        {...props}
      />
    </div>
  );
}

export function CommandList({ className, ...props }: ComponentProps<'div'>) {
  const { listId } = use(ListContext);
  const activeRowId = use(ActiveRowContext);

  return (
    <div
      id={listId}
      role="listbox"
      tabIndex={-1}
      aria-activedescendant={activeRowId}
      data-slot="command-list"
      className={mergeClassNames('relative max-h-72 overflow-y-auto p-1 outline-none', className)}
      {...props}
    />
  );
}

/** Stands beside the list, not in it: there it would count as a row, and nobody would be told. */
export function CommandEmpty({ className, children, ...props }: ComponentProps<'div'>) {
  // The status element is there even without children, because screen readers announce changes
  // inside a live region that already exists.
  return (
    <div role="status">
      {children && (
        <div
          data-slot="command-empty"
          className={mergeClassNames(
            'flex items-center justify-center gap-2 px-4 pt-6 pb-5 text-center text-sm text-muted-foreground',
            className,
          )}
          {...props}
        >
          {children}
        </div>
      )}
    </div>
  );
}

export function CommandGroup({
  heading,
  children,
  ...props
}: ComponentProps<'div'> & { heading: ReactNode }) {
  const headingId = useId();

  // The label is set only with a heading, since the id would otherwise point at nothing. The
  // heading is hidden from screen readers as text of its own but still names the group.
  return (
    <div role="group" aria-labelledby={heading ? headingId : undefined} data-slot="command-group" {...props}>
      {heading && (
        <div id={headingId} aria-hidden className="type-label text-muted-foreground px-2.5 pt-2 pb-1">
          {heading}
        </div>
      )}
      {children}
    </div>
  );
}

export const CommandSeparator = part(
  'div',
  { 'aria-hidden': true, 'data-slot': 'command-separator' },
  '-mx-1 my-1 h-px bg-border',
);

type CommandItemProps = ComponentProps<'div'> & {
  isActive: boolean;
  disabled?: boolean;
  /** The pointer has moved onto the row. */
  onActivate: () => void;
  /** Pressed, or Enter while active. */
  onChoose: () => void;
};

export function CommandItem({
  isActive,
  disabled = false,
  onActivate,
  onChoose,
  className,
  ...props
}: CommandItemProps) {
  const id = useId();
  const { setActiveRowId } = use(ListContext);

  // A layout effect, so the new id is in place before the browser paints.
  useLayoutEffect(() => {
    if (!isActive) return;
    setActiveRowId(id);
    // Clears the id only if it is still this row's own, so that a row going inactive or away
    // cannot wipe what another has reported. After the active row is removed, Enter finds nothing
    // to press.
    return () => setActiveRowId((current) => (current === id ? undefined : current));
  }, [id, isActive, setActiveRowId]);

  // aria-selected marks the active row, not a chosen value. A disabled row gets neither handler,
  // so the click that Enter sends to it does not reach onChoose.
  return (
    <div
      id={id}
      role="option"
      aria-selected={isActive}
      aria-disabled={disabled || undefined}
      data-selected={isActive || undefined}
      data-disabled={disabled || undefined}
      data-slot="command-item"
      className={mergeClassNames(
        MENU_ITEM_BASE_CLASSES,
        'data-selected:bg-accent data-disabled:pointer-events-none data-disabled:text-disabled',
        className,
      )}
      onMouseDown={keepFocus}
      onPointerMove={disabled ? undefined : onActivate}
      onClick={disabled ? undefined : onChoose}
      {...props}
    />
  );
}

/** A press on a row leaves the focus in the search field, so that typing can go on. */
function keepFocus(event: { preventDefault: () => void }) {
  // Browsers move the focus on mousedown; preventing that still lets the click through.
  event.preventDefault();
}
