/*
 * Renders a searchable picker around the caller's trigger, as a popover or, where asked for on
 * phones, as a full-screen dialog with the same panel inside. Combobox owns whether the list is
 * open and what is typed; the chosen value stays with the caller and comes back through props
 * after onValueChange. Typed text reaches the panel at once and the caller's onSearch after a
 * pause, while opening clears it and searches without waiting. Options and chosen values also go
 * into a context, from which ComboboxTrigger builds its text.
 */
import { ChevronDown, X } from 'lucide-react';
import { Dialog as DialogPrimitive } from 'radix-ui';
import {
  type ComponentProps,
  createContext,
  type ReactElement,
  type ReactNode,
  use,
  useCallback,
  useEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';

import { Button } from './button';
import { type ComboboxOption, formatComboboxSelection, rankComboboxOptions } from './combobox-options';
import {
  ComboboxCheck,
  type ComboboxListSettings,
  ComboboxPanel,
  type ComboboxRowMode,
  focusComboboxSearch,
} from './combobox-panel';
import { Popover, PopoverContent, PopoverTrigger } from './popover';
import { selectTriggerVariants } from './select';
import { mergeClassNames } from './utils';

export { ComboboxCheck, type ComboboxOption, formatComboboxSelection, rankComboboxOptions };

type SingleChoice = {
  multiple?: false;
  /** Empty while nothing is chosen. */
  value: string;
  onValueChange: (value: string) => void;
};

type MultipleChoice = {
  multiple: true;
  value: readonly string[];
  onValueChange: (value: string[]) => void;
  /** Where one is enough. */
  closesOnChoice?: boolean;
};

type ComboboxProps = (SingleChoice | MultipleChoice) &
  ComboboxListSettings & {
    /** The trigger. */
    children: ReactElement;
    /** Chosen options that a server search may have left out of `options`. */
    selectedOptions?: readonly ComboboxOption[];
    align?: 'start' | 'center' | 'end';
    contentClassName?: string;
    /** What phones get. */
    phone?: 'popover' | 'fullscreen';
    phoneTitle?: string;
  };

/** A searchable choice of one or several options. */
export function Combobox(props: ComboboxProps) {
  const { children, value, selectedOptions = NO_OPTIONS, align = 'start', contentClassName } = props;
  const { phone = 'popover', phoneTitle = props.label } = props;

  const rowMode = useRowMode(phone);
  const { searchOnServer, isAnswered } = useServerSearch(props);
  const [isOpen, setIsOpen] = useState(false);
  const [query, setQuery] = useState('');

  // One list for both shapes: 'a' becomes ['a'], an empty value becomes [], and an array passes
  // through as the same object, which keeps the context memo below from being rebuilt.
  const values = useMemo(() => (typeof value === 'string' ? [value].filter(Boolean) : value), [value]);
  const context = useMemo(
    () => ({ options: withSelected(props.options, selectedOptions), values }),
    [props.options, selectedOptions, values],
  );

  function changeOpen(opens: boolean) {
    setIsOpen(opens);
    // The reset waits for the next opening, so the list keeps its content while it closes. The
    // delay of 0 also drops a search still waiting from before.
    if (!opens) return;
    setQuery('');
    searchOnServer('', 0);
  }

  function changeQuery(text: string) {
    setQuery(text);
    searchOnServer(text, COMBOBOX_SEARCH_DEBOUNCE_MS);
  }

  function choose(chosen: string) {
    if (!isOpen) return; // a second press still meets the closing list
    if (props.multiple) {
      // Choosing toggles. With ['a', 'b'], choosing 'b' leaves ['a'], which is shorter, so that is
      // the result; choosing 'c' filters nothing out and gives ['a', 'b', 'c']. The caller's array
      // is not changed.
      const others = props.value.filter((other) => other !== chosen);
      props.onValueChange(others.length < props.value.length ? others : [...others, chosen]);
      if (props.closesOnChoice) setIsOpen(false);
    } else {
      props.onValueChange(chosen);
      setIsOpen(false);
    }
  }

  // The spread comes first so that the named props win over the caller's. The panel gets the
  // caller's own options; the list merged with selectedOptions goes to the context alone.
  const panel = (
    <ComboboxPanel
      {...props}
      multiple={props.multiple ?? false}
      values={values}
      rowMode={rowMode}
      query={query}
      isAnswered={isAnswered}
      onQueryChange={changeQuery}
      onChoose={choose}
      onClear={() => props.multiple && props.onValueChange([])}
    />
  );

  // Both shells share the state above, so crossing the phone width while open keeps the typed
  // text. With asChild the caller's element becomes the trigger and has to pass on the props and
  // ref it is given.
  return (
    <ComboboxContext value={context}>
      {rowMode === 'fullscreen' ? (
        <FullscreenCombobox trigger={children} title={phoneTitle} open={isOpen} onOpenChange={changeOpen}>
          {panel}
        </FullscreenCombobox>
      ) : (
        <Popover open={isOpen} onOpenChange={changeOpen}>
          <PopoverTrigger asChild role="combobox">
            {children}
          </PopoverTrigger>
          <PopoverContent
            align={align}
            aria-label={props.label}
            onOpenAutoFocus={focusSearch}
            className={mergeClassNames(
              'flex max-h-(--radix-popover-content-available-height) flex-col overflow-hidden p-0',
              'w-[max(var(--radix-popover-trigger-width),14rem)]',
              contentClassName,
            )}
          >
            {panel}
          </PopoverContent>
        </Popover>
      )}
    </ComboboxContext>
  );
}

/**
 * One shared array as the default; a fresh one on each render would rebuild the context value each
 * time.
 */
const NO_OPTIONS: readonly ComboboxOption[] = [];
const COMBOBOX_SEARCH_DEBOUNCE_MS = 250;

/**
 * Selected options come first and replace their doubles: with b selected, a, b, c becomes b, a, c.
 */
function withSelected(options: readonly ComboboxOption[], selected: readonly ComboboxOption[]) {
  if (selected.length === 0) return options;
  const known = new Set(selected.map((option) => option.value));
  return [...selected, ...options.filter((option) => !known.has(option.value))];
}

/**
 * Radix would otherwise focus the first focusable element, in the full-screen dialog the close
 * button. currentTarget is set only during dispatch, so it has to be read here.
 */
function focusSearch(event: Event) {
  event.preventDefault();
  focusComboboxSearch(event.currentTarget as Element);
}

type FullscreenComboboxProps = ComponentProps<typeof DialogPrimitive.Root> & {
  trigger: ReactElement;
  title: ReactNode;
};

/** On a phone the list takes the whole screen, so that it stays in view above the keyboard. */
function FullscreenCombobox({ trigger, title, children, ...props }: FullscreenComboboxProps) {
  return (
    <DialogPrimitive.Root {...props}>
      <DialogPrimitive.Trigger asChild role="combobox">
        {trigger}
      </DialogPrimitive.Trigger>
      <DialogPrimitive.Portal>
        {/* There is nothing to see of it. It takes the scrolling over from a dialog this was opened from. */}
        <DialogPrimitive.Overlay />
        <DialogPrimitive.Content
          data-slot="combobox-fullscreen"
          aria-modal="true"
          aria-describedby={undefined}
          onOpenAutoFocus={focusSearch}
          className={mergeClassNames(
            'fixed inset-x-0 top-[var(--app-title-bar-height,0px)] bottom-0 z-50 flex flex-col bg-popover',
            'pt-[env(safe-area-inset-top,0px)] text-foreground outline-none',
            'animation-duration-200 data-[state=open]:animate-in data-[state=open]:fade-in-0',
            'data-[state=open]:slide-in-from-bottom-4 data-[state=closed]:animate-out',
            'data-[state=closed]:fade-out-0 data-[state=closed]:slide-out-to-bottom-4 motion-reduce:animate-none!',
          )}
        >
          <div className="flex h-14 shrink-0 items-center justify-between gap-3 border-b pr-2 pl-4">
            <DialogPrimitive.Title className="truncate font-semibold">{title}</DialogPrimitive.Title>
            <DialogPrimitive.Close asChild>
              <Button type="button" variant="ghost" size="icon" aria-label="Schließen">
                <X />
              </Button>
            </DialogPrimitive.Close>
          </div>
          {children}
        </DialogPrimitive.Content>
      </DialogPrimitive.Portal>
    </DialogPrimitive.Root>
  );
}

/** Tells the caller what to search for; by and by, as long as the typing goes on. */
function useServerSearch({ onSearch, loading = false }: ComboboxListSettings) {
  // While typing, a timer is running; once asked, the caller's loading flag decides when the
  // answer is there.
  const [phase, setPhase] = useState<'answered' | 'asked' | 'typing'>('answered');
  const pending = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef(onSearch);
  // Set during rendering, so React starts over before showing a finished search as still open. If
  // loading is not raised together with the search, this phase ends straight away.
  if (phase === 'asked' && !loading) setPhase('answered');

  // Runs after each render, so that a waiting timer calls the newest handler and not the one from
  // when the key was pressed.
  useEffect(() => {
    latest.current = onSearch;
  });
  useEffect(() => () => clearTimeout(pending.current), []);

  // Each call cancels the one still waiting: with a delay of 250, 'a' typed at 0 ms and 'ab' at
  // 100 ms lead to one search, for 'ab', at 350 ms.
  function searchOnServer(query: string, delay: number) {
    clearTimeout(pending.current);
    setPhase(delay > 0 && onSearch ? 'typing' : 'answered');
    if (delay === 0) return onSearch?.(query);

    pending.current = setTimeout(() => {
      setPhase('asked');
      latest.current?.(query);
    }, delay);
  }

  return { searchOnServer, isAnswered: phase === 'answered' };
}

const COMBOBOX_PHONE_QUERY = '(width < 48rem)';
/** Where fingers choose, and below 1024 px, where all menu rows are made for them. */
export const COMBOBOX_TOUCH_QUERY = '(width < 64rem), (pointer: coarse)';

/**
 * The phone test comes first because a phone's width matches the touch query too. At 500 px the
 * result is 'fullscreen' if asked for, else 'touch'; at 1200 px it is 'touch' with a coarse
 * pointer and 'desktop' without.
 */
function useRowMode(phone: 'popover' | 'fullscreen'): ComboboxRowMode {
  const isPhone = useMediaQuery(COMBOBOX_PHONE_QUERY);
  const isTouch = useMediaQuery(COMBOBOX_TOUCH_QUERY);

  if (phone === 'fullscreen' && isPhone) return 'fullscreen';
  return isTouch ? 'touch' : 'desktop';
}

function useMediaQuery(query: string) {
  // Made once per component, so a query that changed later would be ignored; both callers pass
  // constants.
  const [media] = useState(() => window.matchMedia(query));
  const subscribe = useCallback(
    (onChange: () => void) => {
      media.addEventListener('change', onChange);
      return () => media.removeEventListener('change', onChange);
    },
    [media],
  );

  return useSyncExternalStore(subscribe, () => media.matches);
}

type ComboboxState = { options: readonly ComboboxOption[]; values: readonly string[] };

const ComboboxContext = createContext<ComboboxState>({ options: [], values: [] });

/** The options and chosen values of the combobox around a trigger. */
export function useComboboxContext() {
  return use(ComboboxContext);
}

type ComboboxTriggerProps = ComponentProps<'button'> & {
  placeholder?: string;
  /** A word before the chosen value, such as what is being chosen. */
  prefix?: string;
  variant?: 'field' | 'inline';
};

/** A field-like button that shows what is chosen. */
export function ComboboxTrigger({
  placeholder,
  prefix,
  variant = 'field',
  className,
  ...props
}: ComboboxTriggerProps) {
  const { options, values } = useComboboxContext();
  const selection = formatComboboxSelection(options, values);

  // The spread stands last so that the handlers, ref and ARIA attributes from the surrounding
  // trigger reach the button.
  return (
    <button
      type="button"
      data-slot="combobox-trigger"
      data-variant={variant}
      data-placeholder={selection ? undefined : ''}
      className={mergeClassNames(selectTriggerVariants({ variant }), className)}
      {...props}
    >
      <span>
        {prefix && <span className="text-muted-foreground">{prefix} </span>}
        {selection || placeholder}
      </span>
      <ChevronDown />
    </button>
  );
}
