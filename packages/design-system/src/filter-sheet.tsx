/*
 * Puts all facets into a sheet that opens from one button, and lets each facet search, page and
 * choose among its options. The chosen values belong to the caller; a facet itself keeps only its
 * search text and, for options that are all at hand, how many of them it shows. With `onSearch`
 * the caller fetches instead: the text goes out after a pause, and the options are shown as they
 * come back. Reset buttons move the focus before they report, because that report can disable or
 * remove them.
 */
import { ChevronDown, SlidersHorizontal } from 'lucide-react';
import {
  type ComponentProps,
  type MouseEvent,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useId,
  useRef,
  useState,
} from 'react';

import { Button } from './button';
import { Checkbox } from './checkbox';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from './collapsible';
import { type ComboboxOption, rankComboboxOptions } from './combobox';
import { FilterCountBadge, FilterSearch } from './filter-bar';
import { useFocusOnNewItems } from './focus-return';
import { RadioGroup, RadioGroupItem } from './radio-group';
import {
  Sheet,
  SheetBody,
  SheetClose,
  SheetContent,
  SheetFooter,
  SheetHeader,
  SheetTitle,
  SheetTrigger,
} from './sheet';
import { Spinner } from './spinner';
import { mergeClassNames } from './utils';

type FilterSheetProps = {
  children: ReactNode;
  /** Chosen values over all facets. */
  count: number;
  onReset: () => void;
  /** How many results the filters give, where that is known. */
  results?: number;
  side?: 'right' | 'bottom';
};

/** All facets behind one button. Filters apply while they are changed, so closing is all that is left to do. */
export function FilterSheet({ children, count, onReset, results, side = 'right' }: FilterSheetProps) {
  const body = useRef<HTMLDivElement>(null);

  function reset() {
    // Takes the first button in the body, which is the heading of the first facet when a facet
    // comes first.
    body.current?.querySelector('button')?.focus(); // first: the button takes no focus once nothing is chosen
    onReset();
  }

  return (
    <Sheet>
      <SheetTrigger asChild>
        <Button variant="secondary" size="sm" aria-label={count > 0 ? `Filter, ${count} gewählt` : 'Filter'}>
          <SlidersHorizontal />
          Filter{' ' /* for speech control, which listens for "Filter 2" */}
          {count > 0 && <FilterCountBadge count={count} />}
        </Button>
      </SheetTrigger>
      <SheetContent side={side} handle={side === 'bottom'} aria-describedby={undefined}>
        {/* From below, the close button sits a little higher. */}
        <SheetHeader
          className={mergeClassNames('flex-row items-center justify-between', side === 'bottom' && 'py-3')}
        >
          <SheetTitle className="flex items-center gap-2">
            Filter
            {count > 0 && <FilterCountBadge count={count} className="font-sans" />}
          </SheetTitle>
          <Button variant="ghost" size="sm" disabled={count === 0} onClick={reset}>
            Alle zurücksetzen
          </Button>
        </SheetHeader>
        <SheetBody ref={body} data-slot="filter-sheet-body" className="divide-subtle divide-y py-1">
          {children}
        </SheetBody>
        <SheetFooter>
          <SheetClose asChild>
            <Button>{closingLabel(results)}</Button>
          </SheetClose>
        </SheetFooter>
      </SheetContent>
    </Sheet>
  );
}

/**
 * An unknown number leaves the number out, but zero is a number and gives "0 Ergebnisse anzeigen".
 * Only 1 takes the singular.
 */
function closingLabel(results: number | undefined) {
  if (results === undefined) return 'Ergebnisse anzeigen';
  return results === 1 ? '1 Ergebnis anzeigen' : `${results} Ergebnisse anzeigen`;
}

/** A setting that is no facet, such as the sort order. */
export function FilterSheetGroup({
  label,
  className,
  children,
  ...props
}: ComponentProps<'div'> & { label: string }) {
  return (
    <div
      data-slot="filter-sheet-group"
      className={mergeClassNames('flex flex-col gap-2 py-4', className)}
      {...props}
    >
      <p className="font-semibold">{label}</p>
      {children}
    </div>
  );
}

/**
 * Both the first page and the step by which "Mehr laden" adds to it.
 */
const FILTER_SHEET_PAGE_SIZE = 20;
const FILTER_SHEET_SEARCH_DELAY_MS = 250;
/**
 * Eight options still go without a search field, nine get one. `searchable` overrides this either
 * way.
 */
const SEARCHABLE_FROM = 9;

type FilterSheetFacetProps = {
  label: string;
  options: readonly ComboboxOption[];
  value: readonly string[];
  onValueChange: (value: string[]) => void;
  /** One value at a time, as a radio list. */
  single?: boolean;
  searchable?: boolean;
  searchPlaceholder?: string;
  /**
   * Used only without `onSearch`, and only for a query that isn't blank.
   */
  filter?: (options: readonly ComboboxOption[], query: string) => readonly ComboboxOption[];
  /** Server search: the options then show as they come. */
  onSearch?: (query: string) => void;
  /**
   * For a server search, which can't tell from its own list whether there is more.
   */
  hasMore?: boolean;
  onLoadMore?: () => void;
  loading?: boolean;
  /** Said in place of the options that couldn't be fetched. */
  failure?: ReactNode;
  /** The chosen options; a server search may leave them out of `options`. */
  selectedOptions?: readonly ComboboxOption[];
};

export function FilterSheetFacet({
  label,
  options,
  value,
  onValueChange,
  single = false,
  onSearch,
  searchable = options.length >= SEARCHABLE_FROM || onSearch !== undefined,
  searchPlaceholder = `${label} suchen`,
  filter = rankComboboxOptions,
  hasMore = false,
  onLoadMore,
  loading = false,
  failure,
  selectedOptions = [],
}: FilterSheetFacetProps) {
  // Cuts only the options at hand; a server's list is shown at full length.
  const [limit, setLimit] = useState(FILTER_SHEET_PAGE_SIZE);
  const [query, setQuery] = useSearchText(onSearch);
  const heading = useRef<HTMLButtonElement>(null);
  const content = useRef<HTMLDivElement>(null);

  // With a server search, chosen options missing from the answer go in front, so that they can
  // still be unticked; those it contains aren't repeated. One such option and three from the
  // server make four rows. Otherwise a blank query, spaces included, leaves the options in their
  // given order, and any other goes through `filter`.
  const candidates = onSearch
    ? [
        ...selectedOptions.filter((chosen) => !options.some((option) => option.value === chosen.value)),
        ...options,
      ]
    : query.trim() === ''
      ? options
      : filter(options, query);
  const shown = onSearch ? candidates : candidates.slice(0, limit);
  // Of 45 options the first 20 show and 25 are hidden. With a server search this is 0, so the
  // button there carries no number.
  const hiddenCount = candidates.length - shown.length;

  // Both buttons may vanish with their press, so the focus moves to where the reader goes on.
  function reset() {
    // The heading stays when the choice is emptied, while the pressed button goes with the last
    // value.
    heading.current?.focus();
    onValueChange([]);
  }

  // Gets the number of rows shown, so that it can notice when new ones arrive; the focus then goes
  // to the first of them.
  const awaitOptions = useFocusOnNewItems(content, '[role="checkbox"], [role="radio"]', shown.length);

  function showMore({ currentTarget }: MouseEvent) {
    // Has to come before the list grows, or the added rows couldn't be told from the old ones.
    awaitOptions(currentTarget);
    if (onSearch) onLoadMore?.();
    else setLimit(limit + FILTER_SHEET_PAGE_SIZE);
  }

  return (
    <Collapsible defaultOpen data-slot="filter-sheet-section" className="group/section py-3">
      <div className="flex items-center gap-1">
        <CollapsibleTrigger
          ref={heading}
          className="outline-ring flex min-h-11 min-w-0 flex-1 items-center gap-2 rounded-md text-left focus-visible:outline-2 lg:min-h-9"
        >
          <span className="truncate font-semibold">{label}</span>
          {value.length > 0 && <FilterCountBadge count={value.length} />}
        </CollapsibleTrigger>
        {value.length > 0 && (
          <Button variant="ghost" size="sm" aria-label={`${label} zurücksetzen`} onClick={reset}>
            Zurücksetzen
          </Button>
        )}
        {/* A larger target for the pointer; the label beside it is the accessible one. */}
        <CollapsibleTrigger asChild>
          <Button variant="ghost" size="icon-sm" aria-hidden tabIndex={-1}>
            <ChevronDown className="transition-transform group-data-[state=open]/section:rotate-180" />
          </Button>
        </CollapsibleTrigger>
      </div>
      <CollapsibleContent ref={content} className="flex flex-col items-start gap-2 pt-1">
        {searchable && (
          <FilterSearch
            className="w-full scroll-mt-14" // with the facet's name
            placeholder={searchPlaceholder}
            value={query}
            onValueChange={(text) => {
              setQuery(text);
              // A new query starts at the first page; otherwise a list opened up to 60 would show
              // as many matches of the next one.
              setLimit(FILTER_SHEET_PAGE_SIZE);
            }}
          />
        )}
        {shown.length > 0 && (
          <FacetOptions
            label={label}
            options={shown}
            value={value}
            onValueChange={onValueChange}
            single={single}
          />
        )}
        {(shown.length === 0 || failure) && (
          <div className="text-muted-foreground flex min-h-11 flex-wrap items-center gap-x-2 text-sm">
            {failure || (loading ? <Spinner /> : 'Keine Treffer.')}
          </div>
        )}
        {(hiddenCount > 0 || (onSearch && hasMore)) && (
          <Button variant="ghost" size="sm" loading={loading} onClick={showMore}>
            {hiddenCount > 0 ? `Mehr laden (${hiddenCount} weitere verfügbar)` : 'Mehr laden'}
          </Button>
        )}
      </CollapsibleContent>
    </Collapsible>
  );
}

/** The text in a facet's search field; a server search hears of it when typing pauses. */
function useSearchText(onSearch: ((query: string) => void) | undefined) {
  const [text, setText] = useState('');
  // A ref, because a waiting search changes nothing on screen and the cleanup must see the current
  // timer. `undefined` means that none is waiting.
  const pendingSearch = useRef<ReturnType<typeof setTimeout>>(undefined);

  function changeText(nextText: string) {
    setText(nextText);
    if (!onSearch) return;
    // Each change drops the search before it, so "s", "st", "str" typed quickly ask only for
    // "str".
    clearTimeout(pendingSearch.current);
    pendingSearch.current = setTimeout(() => {
      // Marks the search as sent; the cleanup would otherwise take it for a waiting one.
      pendingSearch.current = undefined;
      onSearch(nextText);
    }, FILTER_SHEET_SEARCH_DELAY_MS);
  }

  // The caller keeps the server's list, but the next opening starts with an empty field.
  const searchAfresh = useEffectEvent(() => {
    // Nothing typed and nothing waiting means the server's list is already the unfiltered one, so
    // no request is needed. An empty field can still have a search waiting, when it was cleared a
    // moment ago; then the empty query is sent at once.
    if (text === '' && pendingSearch.current === undefined) return;
    // Without this the old text would still be sent after the facet is gone and would overwrite
    // the list asked for on the next line.
    clearTimeout(pendingSearch.current);
    onSearch?.('');
  });
  // Runs when the facet is unmounted. The effect is set up once, but the effect event reads the
  // latest text and callback, where a plain closure would still hold the empty text of the first
  // render.
  useEffect(() => () => searchAfresh(), []);

  return [text, changeText] as const;
}

type FacetOptionsProps = Required<
  Pick<FilterSheetFacetProps, 'label' | 'options' | 'value' | 'onValueChange' | 'single'>
>;

function FacetOptions({ label, options, value, onValueChange, single }: FacetOptionsProps) {
  const sectionId = useId();
  // The ids link each control to its label; the prefix keeps them apart when several facets are on
  // the page. Rows are keyed by value, so values must be unique within a facet.
  const rows = options.map((option, position) => ({ ...option, id: `${sectionId}-${position}` }));

  // A radio list reports a list of one in place of the old value and never an empty one; emptying
  // is left to the reset button. With nothing chosen, '' keeps the group controlled.
  if (single) {
    return (
      <RadioGroup
        aria-label={label}
        value={value[0] ?? ''}
        onValueChange={(chosen: string) => onValueChange([chosen])}
        className="w-full gap-0"
      >
        {rows.map((row) => (
          <div key={row.value} className="flex items-center gap-3">
            <RadioGroupItem id={row.id} value={row.value} disabled={row.disabled} />
            <RowLabel htmlFor={row.id}>{row.label}</RowLabel>
          </div>
        ))}
      </RadioGroup>
    );
  }

  // A ticked value is added at the end and an unticked one filtered out, so the list is in the
  // order of choosing: ['0'] becomes ['0', '2'], and without '0' it is ['2'].
  return (
    <ul aria-label={label} className="w-full">
      {rows.map((row) => (
        <li key={row.value} className="flex items-center gap-3">
          <Checkbox
            id={row.id}
            disabled={row.disabled}
            checked={value.includes(row.value)}
            onCheckedChange={(checked: boolean | 'indeterminate') =>
              onValueChange(checked ? [...value, row.value] : value.filter((chosen) => chosen !== row.value))
            }
          />
          <RowLabel htmlFor={row.id}>{row.label}</RowLabel>
        </li>
      ))}
    </ul>
  );
}

/** Fills the row, so that a press anywhere on it hits the control. */
function RowLabel(props: ComponentProps<'label'>) {
  // The `:disabled+&` styles look at the element directly before, so the label has to follow its
  // control with nothing in between.
  return (
    <label
      className={mergeClassNames(
        'flex min-h-11 min-w-0 flex-1 cursor-pointer items-center py-1.5 text-base lg:min-h-9 lg:text-sm',
        'wrap-anywhere hyphens-auto [:disabled+&]:cursor-not-allowed [:disabled+&]:text-disabled',
      )}
      {...props}
    />
  );
}
