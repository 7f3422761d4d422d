/*
 * Builds the controls of a filter row, all of them driven from outside: the caller passes the
 * values in and gets each change through a callback. `FilterBar` tells the facets through a
 * context whether chips show the chosen values, and a facet's trigger takes its options and values
 * from the combobox around it. Several controls disappear through their own press, so they first
 * look up another element by `data-slot` and move the focus there. Those `data-slot` names are
 * therefore part of the behaviour and must not be renamed in one place only.
 */
import { ChevronDown, Search, X } from 'lucide-react';
import {
  type ChangeEvent,
  type ComponentProps,
  createContext,
  type KeyboardEvent,
  type MouseEvent,
  use,
} from 'react';

import { Button } from './button';
import { Combobox, formatComboboxSelection, useComboboxContext } from './combobox';
import { InputGroup, InputGroupAddon, InputGroupButton, InputGroupInput } from './input-group';
import { part } from './part';
import { toggleVariants } from './toggle';
import { isTouchWithoutKeyboard } from './touchFocus';
import { mergeClassNames } from './utils';

/** With chips the screen shows the chosen values itself, and the facets only count them. */
const ChipsContext = createContext(false);

/** The tool row above a list: search, facets, the filters in force and what they leave over. */
export function FilterBar({
  chips = false,
  className,
  ...props
}: ComponentProps<'div'> & { chips?: boolean }) {
  return (
    <ChipsContext value={chips}>
      <div data-slot="filter-bar" className={mergeClassNames('flex flex-col gap-3', className)} {...props} />
    </ChipsContext>
  );
}

type FilterBarRowProps = ComponentProps<'div'> & {
  /** On phones the row keeps to one line and scrolls to the screen's edges, instead of wrapping. */
  scroll?: boolean;
};

export function FilterBarRow({ scroll = false, className, ...props }: FilterBarRowProps) {
  return (
    <div
      data-slot="filter-bar-row"
      className={mergeClassNames(
        'flex flex-wrap items-center gap-2',
        scroll && [
          'max-md:-mx-4 max-md:-my-2 max-md:flex-nowrap max-md:px-4 max-md:py-2 max-md:*:shrink-0',
          'max-md:overflow-x-auto max-md:overflow-y-hidden max-md:[scrollbar-width:none]',
        ],
        className,
      )}
      {...props}
    />
  );
}

/**
 * The automatic left margin pushes this group to the far end of its row.
 */
export const FilterBarEnd = part('div', 'filter-bar-end', 'ml-auto flex items-center gap-2');

type FilterBarCountProps = ComponentProps<'p'> & {
  /** How many the filters leave; without filters there is only a total. */
  found?: number;
  total: number;
};

/**
 * `found` is compared with `undefined` and not tested for truth, because zero is a real result: 0
 * of 12 reads "Gefunden: 0 von 12", while a missing number gives "Gesamt: 12". As a polite live
 * region it is read out after a change without interrupting.
 */
export function FilterBarCount({ found, total, className, ...props }: FilterBarCountProps) {
  return (
    <p
      data-slot="filter-bar-count"
      aria-live="polite"
      className={mergeClassNames('text-sm whitespace-nowrap text-muted-foreground tabular-nums', className)}
      {...props}
    >
      {found === undefined ? `Gesamt: ${total}` : `Gefunden: ${found} von ${total}`}
    </p>
  );
}

type FilterSearchProps = Omit<ComponentProps<typeof InputGroupInput>, 'value' | 'placeholder'> & {
  value: string;
  onValueChange: (value: string) => void;
  /** Also the field's accessible name. */
  placeholder: string;
};

/**
 * `className` goes to the frame around the field, all other props to the input itself. They are
 * spread last, so an `onChange` or `onKeyDown` among them replaces the one set here.
 */
export function FilterSearch({ value, onValueChange, placeholder, className, ...props }: FilterSearchProps) {
  function clearOnEscape(event: KeyboardEvent) {
    // An empty field reports nothing, so the caller gets no change that changes nothing.
    if (event.key === 'Escape' && value !== '') onValueChange('');
  }

  function clear(event: MouseEvent<HTMLButtonElement>) {
    onValueChange('');
    // The button is rendered only while there is text, so it is about to go and would take the
    // focus with it. It is still in the document here, since React renders the new value after the
    // handler, and so the way from it to the input can still be found.
    event.currentTarget.closest('[data-slot="filter-search"]')?.querySelector('input')?.focus();
  }

  return (
    <InputGroup
      variant="pill"
      data-slot="filter-search"
      className={mergeClassNames('w-56 scroll-mt-3', className)}
    >
      <InputGroupAddon>
        <Search />
      </InputGroupAddon>
      <InputGroupInput
        type="search"
        value={value}
        placeholder={placeholder}
        aria-label={placeholder}
        onChange={({ target }: ChangeEvent<HTMLInputElement>) => {
          onValueChange(target.value);
          // Runs on typing only; emptying by button or Escape doesn't scroll.
          makeRoomBelow(target);
        }}
        onKeyDown={clearOnEscape}
        {...props}
      />
      {value !== '' && (
        <InputGroupAddon align="inline-end">
          <InputGroupButton aria-label="Suche leeren" onClick={clear}>
            <X />
          </InputGroupButton>
        </InputGroupAddon>
      )}
    </InputGroup>
  );
}

/**
 * In CSS pixels. The comparison is strict, so a window of exactly 512 is left where it is.
 */
const LOW_WINDOW = 512;

/** What is found stands below the field, where the keyboard of a phone would hide it. */
function makeRoomBelow(field: Element) {
  // The visual viewport is the part really in view, which an on-screen keyboard can make smaller
  // while `innerHeight` stays the same.
  const height = window.visualViewport?.height ?? innerHeight;
  if (height < LOW_WINDOW) field.closest('[data-slot="filter-search"]')?.scrollIntoView({ block: 'start' });
}

type FilterFacetProps = Omit<
  ComponentProps<typeof Combobox>,
  'children' | 'label' | 'multiple' | 'onValueChange' | 'value'
> & {
  label: string;
  /** A list also for a single choice; empty means no filter. */
  value: readonly string[];
  onValueChange: (value: string[]) => void;
  single?: boolean;
};

/**
 * Callers deal in lists whether one or several values can be chosen; the translation to the
 * combobox's single value happens here.
 */
export function FilterFacet({ label, value, onValueChange, single = false, ...props }: FilterFacetProps) {
  // The order matters: `props` may replace the width and the search placeholder, but not the
  // label, which comes after them.
  const combobox = { contentClassName: 'w-64', searchPlaceholder: `${label} suchen`, ...props, label };
  const trigger = <FilterFacetTrigger label={label} />;

  // The combobox's single form works with a string, where the empty one means no choice: [] goes
  // in as '', and '' comes back as []. "Strafrecht" comes back as ["Strafrecht"]. Values after the
  // first are ignored.
  if (single) {
    return (
      <Combobox
        {...combobox}
        value={value[0] ?? ''}
        onValueChange={(chosen: string) => onValueChange(chosen === '' ? [] : [chosen])}
      >
        {trigger}
      </Combobox>
    );
  }

  // The copy makes a mutable array out of the readonly list.
  return (
    <Combobox {...combobox} multiple value={[...value]} onValueChange={onValueChange}>
      {trigger}
    </Combobox>
  );
}

/**
 * Has to be rendered inside a `Combobox`, whose context supplies the options and values.
 */
function FilterFacetTrigger({ label, className, ...props }: ComponentProps<'button'> & { label: string }) {
  const { options, values } = useComboboxContext();
  const showsChips = use(ChipsContext);
  const isActive = values.length > 0;
  const summary = formatComboboxSelection(options, values);

  return (
    <button
      type="button"
      data-active={isActive}
      aria-label={facetName(label, values.length, showsChips ? null : summary)}
      className={mergeClassNames(
        toggleVariants({ variant: 'pill' }),
        'max-w-72 data-[state=open]:bg-accent-active',
        'data-[active=true]:border-selected data-[active=true]:bg-selected data-[active=true]:text-selected',
        'data-[active=true]:[&_svg]:text-selected-icon data-[active=true]:data-[state=open]:bg-selected-active',
        className,
      )}
      {...props}
    >
      {isActive && !showsChips ? (
        <span className="truncate">
          {label}:&nbsp;{summary}
        </span>
      ) : (
        label
      )}
      {isActive && showsChips && <FilterCountBadge count={values.length} />}
      <ChevronDown />
    </button>
  );
}

/**
 * Makes the accessible name, which replaces the button's content for a screen reader and so has to
 * tell the choice as well. A `summary` of `null` means that chips show the values: two chosen then
 * give "Rechtsgebiet, 2 gewählt", otherwise "Rechtsgebiet: Zivilrecht +2". Without a choice the
 * label stands alone, whatever the summary.
 */
function facetName(label: string, count: number, summary: string | null) {
  if (count === 0) return label;
  return summary === null ? `${label}, ${count} gewählt` : `${label}: ${summary}`;
}

export const FilterChips = part(
  'div',
  { 'data-slot': 'filter-chips', role: 'group', 'aria-label': 'Gesetzte Filter' },
  'flex flex-wrap items-center gap-2',
);

/**
 * `onClick` is left out because the props are spread after the chip's own handler and would
 * replace it, and with it the removal.
 */
type FilterChipProps = Omit<ComponentProps<'button'>, 'children' | 'onClick'> & {
  /** The facet the value belongs to. */
  filter: string;
  label: string;
  onRemove: () => void;
};

export function FilterChip({ filter, label, onRemove, className, ...props }: FilterChipProps) {
  return (
    <button
      type="button"
      data-slot="filter-chip"
      aria-label={`${filter}: ${label} entfernen`}
      className={mergeClassNames(
        'relative inline-flex h-8 max-w-72 items-center gap-1.5 rounded-full border border-selected bg-selected px-3',
        'text-sm font-medium text-selected transition-colors hover:bg-selected-active',
        'outline-ring focus-visible:outline-2 focus-visible:outline-offset-2',
        'max-lg:after:absolute max-lg:after:inset-x-0 max-lg:after:-inset-y-2',
        '[&_svg]:size-4 [&_svg]:shrink-0 [&_svg]:text-selected-icon',
        className,
      )}
      onClick={(event) => {
        focusBesideChip(event.currentTarget); // first: with the chip its focus would be gone
        // The chip goes only when the caller renders without it; it keeps no state of its own.
        onRemove();
      }}
      {...props}
    >
      <span className="truncate">{label}</span>
      <X />
    </button>
  );
}

/**
 * Prefers the next chip, then the one before. With A, B, C and B removed, position 1 leads to C;
 * with only A and B there is nothing at 2, so it is A. A lone chip has no neighbour and passes the
 * focus on to the bar.
 */
function focusBesideChip(chip: HTMLElement) {
  const chips = Array.from(
    chip.parentElement?.querySelectorAll<HTMLElement>('[data-slot="filter-chip"]') ?? [],
  );
  const position = chips.indexOf(chip);
  const neighbour = chips[position + 1] ?? chips[position - 1];
  if (neighbour) neighbour.focus();
  else focusBar(chip);
}

/** To where the reader goes on from something in the bar that is about to vanish. */
function focusBar(element: HTMLElement) {
  // The way up starts at the element, so this must run while it is still in the document. Outside
  // a bar nothing is found and the focus stays.
  const bar = element.closest('[data-slot="filter-bar"]');
  // Focus in a text field usually brings up the on-screen keyboard, so on such devices a button is
  // taken instead.
  const search = isTouchWithoutKeyboard()
    ? null
    : bar?.querySelector<HTMLElement>('[data-slot="filter-search"] input');
  // Chips are passed over, since the one about to vanish would match as well.
  (search ?? bar?.querySelector<HTMLElement>('button:not([data-slot="filter-chip"])'))?.focus();
}

export function FilterCountBadge({ count, className, ...props }: ComponentProps<'span'> & { count: number }) {
  return (
    <span
      className={mergeClassNames(
        'inline-flex h-5 min-w-5 shrink-0 items-center justify-center rounded-full bg-selected-strong px-1.5',
        'text-xs font-semibold text-inverse tabular-nums',
        className,
      )}
      {...props}
    >
      {count}
    </span>
  );
}

/**
 * `onClick` is taken out of the props, so that the spread below can't replace `reset` and lose the
 * move of the focus.
 */
export function FilterResetButton({ onClick, ...props }: Omit<ComponentProps<typeof Button>, 'children'>) {
  function reset(event: MouseEvent<HTMLButtonElement>) {
    focusBar(event.currentTarget); // first: the button goes with the last filter
    onClick?.(event);
  }

  return (
    <Button variant="ghost" size="sm" type="button" onClick={reset} {...props}>
      Zurücksetzen
    </Button>
  );
}
