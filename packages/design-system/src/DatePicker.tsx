import { Calendar as CalendarIcon, ChevronLeft, ChevronRight } from 'lucide-react';
import { type ComponentProps, use, useId, useState } from 'react';
import { DayPicker } from 'react-day-picker';
import { de } from 'react-day-picker/locale/de';

import { buttonVariants } from './button';
import { dateOfDay, dayOfDate, formatDay } from './calendar-day';
import { CalendarToday } from './CalendarToday';
import { inputClassName } from './input';
import { Popover, PopoverContent, PopoverTrigger } from './popover';
import { mergeClassNames } from './utils';

type DayLimits = {
  /** The earliest day that can be chosen. */
  min?: string;
  max?: string;
};

type DatePickerProps = Omit<ComponentProps<typeof PopoverTrigger>, 'value' | 'onChange' | 'onBlur'> &
  DayLimits & {
    /** A day such as 2026-03-01, or empty. */
    value: string;
    onChange: (day: string) => void;
    /** Saves a choice at once; the calendar stays open until that has worked. */
    onSave?: (day: string) => Promise<boolean> | boolean | void;
    /** The calendar was closed without a choice. */
    onBlur?: () => void;
    placeholder?: string;
  };

/** A field for one day. */
export function DatePicker({
  value,
  onChange,
  onSave,
  onBlur,
  min,
  max,
  placeholder = 'Datum wählen',
  className,
  'aria-describedby': describedBy,
  ...props
}: DatePickerProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [isSaving, setIsSaving] = useState(false);
  const textId = useId();
  const date = dateOfDay(value);

  function changeOpen(opens: boolean) {
    setIsOpen(opens);
    if (!opens) onBlur?.();
  }

  async function choose(day: string) {
    // A double click still meets the closing calendar, where it would take back what it chose.
    if (isSaving || !isOpen) return;
    onChange(day);

    const saving = onSave?.(day);
    if (!saving) return setIsOpen(false);

    setIsSaving(true);
    // Whoever saves also says what went wrong; here the choice just stays open.
    const isSaved = await Promise.resolve(saving).catch(() => false);
    setIsSaving(false);
    if (isSaved) setIsOpen(false);
  }

  return (
    <Popover open={isOpen} onOpenChange={changeOpen}>
      <PopoverTrigger
        type="button"
        // A field's label replaces the button's text for screen readers, so the day is told as well.
        aria-describedby={describedBy ? `${describedBy} ${textId}` : textId}
        className={mergeClassNames(
          inputClassName,
          'flex h-10 items-center gap-2 px-3 text-left tabular-nums disabled:[&_svg]:text-disabled',
          'data-[state=open]:border-focus data-[state=open]:inset-ring data-[state=open]:inset-ring-focus',
          className,
        )}
        {...props}
      >
        <CalendarIcon aria-hidden className="text-icon size-4 shrink-0" />
        <span id={textId} className={mergeClassNames('truncate', !date && 'text-placeholder')}>
          {date ? formatDay(date) : placeholder}
        </span>
      </PopoverTrigger>
      <PopoverContent
        align="start"
        aria-busy={isSaving || undefined}
        aria-label="Datum wählen"
        className="w-auto p-0"
        onOpenAutoFocus={focusDay}
      >
        <DatePickerPopover value={value} min={min} max={max} onSelect={choose} />
      </PopoverContent>
    </Popover>
  );
}
DatePicker.displayName = 'DatePicker';

/** The calendar focuses its day by itself, but a dialog around the field takes that back. */
function focusDay(event: Event) {
  const calendar = event.currentTarget as HTMLElement;
  const day = calendar.querySelector<HTMLElement>('[role=gridcell] [tabindex="0"]');
  if (!day) return;
  event.preventDefault();
  day.focus({ preventScroll: true });
}

type DatePickerPopoverProps = DayLimits & {
  value: string;
  /** With the empty text when the chosen day was pressed again. */
  onSelect: (day: string) => void;
};

/** A calendar in which one day can be chosen. */
export function DatePickerPopover({ value, min, max, onSelect }: DatePickerPopoverProps) {
  const date = dateOfDay(value);
  const earliest = dateOfDay(min);
  const latest = dateOfDay(max);

  return (
    <Calendar
      autoFocus
      mode="single"
      selected={date}
      // A day that is over lies in a month where nothing can be chosen.
      defaultMonth={date && earliest && date < earliest ? earliest : (date ?? earliest)}
      disabled={[...(earliest ? [{ before: earliest }] : []), ...(latest ? [{ after: latest }] : [])]}
      onSelect={(chosen) => onSelect(chosen ? dayOfDate(chosen) : '')}
    />
  );
}

/** A month in German, from Monday to Sunday. Days under the modifier `booked` are marked as taken. */
export function Calendar({
  classNames,
  modifiersClassNames,
  components,
  ...props
}: ComponentProps<typeof DayPicker>) {
  return (
    <DayPicker
      showOutsideDays
      today={dateOfDay(use(CalendarToday))}
      locale={de}
      weekStartsOn={1}
      classNames={{ ...CALENDAR_CLASSES, ...classNames }}
      modifiersClassNames={{ booked: 'day-booked rounded-md bg-muted', ...modifiersClassNames }}
      components={{ Chevron: CalendarChevron, ...components }}
      {...props}
    />
  );
}

function CalendarChevron({ orientation }: { orientation?: 'up' | 'down' | 'left' | 'right' }) {
  return orientation === 'left' ? <ChevronLeft /> : <ChevronRight />;
}

const NAVIGATION_CLASSES = mergeClassNames(
  buttonVariants({ variant: 'subtle', size: 'icon-sm' }),
  'size-7 aria-disabled:cursor-not-allowed aria-disabled:text-disabled max-lg:after:inset-[-9px]',
);

// A day is a cell with a button in it. The cell's ground joins the days of a range, the button's fill
// marks single days; a day of the neighbouring month is chosen in its own month only.
const CALENDAR_CLASSES = {
  root: 'w-fit p-3',
  months: 'relative flex flex-col gap-4 sm:flex-row',
  nav: 'absolute inset-x-0 top-0 flex justify-between',
  button_previous: NAVIGATION_CLASSES,
  button_next: NAVIGATION_CLASSES,
  month_caption: 'flex h-7 items-center justify-center',
  caption_label: 'text-sm font-medium',
  month_grid: 'mt-2 border-separate border-spacing-x-0 border-spacing-y-0.5',
  weekday: 'size-9 max-lg:size-10 cramped:w-[10.5vw] text-xs font-normal text-muted-foreground',
  day: 'size-9 max-lg:size-10 cramped:w-[10.5vw] p-0',
  day_button: mergeClassNames(
    buttonVariants({ variant: 'ghost', size: 'icon' }),
    'size-9 text-sm font-normal tabular-nums max-lg:size-10 cramped:w-[10.5vw] max-lg:after:inset-0',
  ),
  today: '*:font-semibold not-data-selected:*:text-link',
  outside: '*:text-muted-foreground',
  disabled: '*:text-disabled *:hover:bg-transparent',
  hidden: 'invisible',
  selected: mergeClassNames(
    'rounded-full not-data-outside:bg-accent',
    'not-data-outside:*:bg-primary not-data-outside:*:text-primary-foreground',
    'not-data-outside:*:hover:bg-primary not-data-outside:*:focus:bg-primary',
  ),
  range_start: 'range-start not-[.range-end]:rounded-r-none',
  range_end: 'range-end not-[.range-start]:rounded-l-none',
  range_middle: mergeClassNames(
    'rounded-l-none rounded-r-none first:rounded-l-full last:rounded-r-full',
    '*:bg-transparent! not-data-outside:*:text-foreground!',
  ),
};
