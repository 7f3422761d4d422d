/*
 * Builds the row of chips that stands in for a sidebar: a fixed start, a scroller with the chips,
 * and a fixed action. An active chip finds its scroller through the `data-slot` attribute and
 * keeps itself in view with observers, so that attribute links the two and must match in both
 * places. The tree button belongs in the action's place and holds the open state of its sheet,
 * unless a parent controls it.
 */
import { focusPanel } from '@veltrana/design-system/focus-return';
import {
  Sheet,
  SheetContent,
  SheetDescription,
  SheetHeader,
  SheetTitle,
  SheetTrigger,
} from '@veltrana/design-system/sheet';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronDown } from 'lucide-react';
import {
  type ComponentProps,
  type MouseEvent,
  type ReactNode,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';

import { formatBadgeCount } from '@/utils/formatBadgeCount';

import type { ActiveState } from '../nav/activeAttributes';
import { FrameLink, type FrameLinkProps } from '../nav/FrameLink';

/** The look of everything that stands in a row of chips. */
export const SECTION_CHIP_CLASS = mergeClassNames(
  'relative inline-flex h-10 shrink-0 items-center gap-2 rounded-full border border-input bg-background px-4',
  'text-sm font-medium whitespace-nowrap transition-colors hover:bg-accent active:bg-accent-active',
  'outline-ring focus-visible:outline-2 focus-visible:-outline-offset-2',
  'after:absolute after:inset-x-0 after:inset-y-[-3px] [&_svg]:size-4 [&_svg]:shrink-0 [&_svg]:text-icon',
  'data-[active=true]:border-selected data-[active=true]:bg-selected data-[active=true]:text-selected',
  'data-[active=true]:[&_svg]:text-selected-icon',
);

/** On phones its ring has to do, or the name of the chosen chip beside it would be cut. */
export const FIRST_STEPS_CHIP_CLASS = mergeClassNames(SECTION_CHIP_CLASS, 'pl-1 max-[27rem]:pr-1');

type SectionChipsProps = ComponentProps<'nav'> & {
  /** Stay in place while the chips scroll. */
  start?: ReactNode;
  action?: ReactNode;
};

/** A row of chips that scrolls to the edges of the screen. */
export function SectionChips({ start, action, className, children, ...props }: SectionChipsProps) {
  // React draws nothing for `true`, so it counts as no start, like the falsy values. Otherwise an
  // empty wrapper would still add its padding, and the scroller would take the narrower one meant
  // for a neighbour.
  const hasStart = Boolean(start) && start !== true;
  return (
    <nav
      data-slot="section-chips"
      className={mergeClassNames('-mx-4 flex items-center gap-1 py-2 pr-4', className)}
      {...props}
    >
      {hasStart && <div className="shrink-0 pl-4">{start}</div>}
      <div
        data-slot="section-chips-scroller"
        className={mergeClassNames(
          'flex min-w-0 flex-1 gap-2 overflow-x-auto overscroll-x-contain scroll-smooth py-1 pr-6',
          '[scrollbar-width:none]',
          hasStart ? 'scroll-fade-x pl-3' : 'scroll-fade-x-end pl-4',
        )}
      >
        {children}
      </div>
      {action}
    </nav>
  );
}

export function SectionChip({ isActive, className, ...props }: FrameLinkProps) {
  const ref = useRef<HTMLAnchorElement>(null);
  // A layout effect, so the row is scrolled before the browser paints. It returns the clean-up of
  // `keepInView`, which ends the watching once the chip is no longer active or leaves the page.
  useLayoutEffect(() => (isActive && ref.current ? keepInView(ref.current) : undefined), [isActive]);

  return (
    <FrameLink
      ref={ref}
      data-slot="section-chip"
      isActive={isActive}
      className={mergeClassNames(SECTION_CHIP_CLASS, className)}
      {...props}
    />
  );
}

/**
 * In px: a chip that reaches into this strip at the right end of the row counts as out of view.
 */
const FADE_WIDTH = 24;
/**
 * In px: the least space left before a centred chip.
 */
const CHIP_GAP = 8;

/**
 * Centres the chip in its row, and again when it leaves the view because something changed its size. Of one that is
 * wider than the row, the beginning shows.
 */
function keepInView(chip: HTMLElement) {
  const scroller = chip.closest<HTMLElement>('[data-slot="section-chips-scroller"]');
  if (!scroller) return;

  // The chip's place in the scrolled content, whatever the scroll position: with the chip at 300,
  // the scroller at 16 and 100 scrolled, it is 384.
  const leftEdge = () =>
    chip.getBoundingClientRect().left - scroller.getBoundingClientRect().left + scroller.scrollLeft;
  // In a row of 320, a chip of 120 at 384 gets (320 - 120) / 2 = 100 before it, so the row scrolls
  // to 284. For a chip of 340 the half would be -10, so the gap of 8 applies and its beginning
  // shows. `instant` overrides the scroller's `scroll-smooth`.
  const centre = () =>
    scroller.scrollTo({
      left: leftEdge() - Math.max(CHIP_GAP, (scroller.clientWidth - chip.offsetWidth) / 2),
      behavior: 'instant',
    });

  centre();
  const observer = new ResizeObserver(() => {
    const left = leftEdge() - scroller.scrollLeft;
    // In a row of 320 the limit is 320 - 24 = 296: a chip of 120 at 150 ends at 270 and stays, one
    // at 200 ends at 320 and is centred again. Scrolling by hand does not lead here, as just sizes
    // are observed.
    if (left < 0 || left + chip.offsetWidth > scroller.clientWidth - FADE_WIDTH) centre();
  });
  // The other chips are observed too, because one that grows pushes those after it along.
  // Observing an element again does not register it twice, so the whole list can be passed each
  // time.
  const observeAll = () => [scroller, ...scroller.children].forEach((element) => observer.observe(element));
  observeAll();
  // Chips that join the row later have to be observed as well.
  const joining = new MutationObserver(observeAll);
  joining.observe(scroller, { childList: true });
  return () => {
    observer.disconnect();
    joining.disconnect();
  };
}

/** Lies over the edge of its chip: when it comes late, no chip makes way for it. */
export function SectionChipCount({ count, label }: { count: number; label?: string }) {
  if (count <= 0) return null;
  // With a label, screen readers get the label in place of the number; without one they read the
  // number.
  return (
    <span
      data-slot="section-chip-count"
      className={mergeClassNames(
        'absolute -top-1 -right-1 flex h-5 min-w-5 items-center justify-center rounded-full px-1.5',
        'bg-selected-strong text-xs font-semibold text-inverse tabular-nums',
      )}
    >
      <span aria-hidden={label ? true : undefined}>{formatBadgeCount(count)}</span>
      {label && <span className="sr-only">{label}</span>}
    </span>
  );
}

type SectionChipsTreeButtonProps = ActiveState & {
  icon: ReactNode;
  label: ReactNode;
  isLabelHiddenOnPhones?: boolean;
  sheetTitle: ReactNode;
  sheetDescription?: string;
  open?: boolean;
  onOpenChange?: (open: boolean) => void;
  children: ReactNode;
};

/** Opens the whole navigation of a section in a sheet. Choosing an entry closes it. */
export function SectionChipsTreeButton({
  icon,
  label,
  isActive = false,
  isLabelHiddenOnPhones = false,
  sheetTitle,
  sheetDescription = 'Bereiche und Navigation',
  open,
  onOpenChange,
  children,
}: SectionChipsTreeButtonProps) {
  // Follows each change even when `open` is given, but `open` then decides what shows. `false`
  // counts as given, because `??` falls back just for null and undefined.
  const [isOpen, setIsOpen] = useState(false);
  const wasPressed = useRef(false); // by a finger or a mouse, not by a key

  function changeOpen(opens: boolean) {
    // Forgotten on closing, or opening by key after an earlier press would still count as pressed.
    if (!opens) wasPressed.current = false;
    setIsOpen(opens);
    onOpenChange?.(opens);
  }

  function closeAtLink({ target }: MouseEvent) {
    // The click bubbles up from whatever was hit, such as an icon inside a link, so the link is
    // searched upwards. Buttons that open a branch have no `href` and leave the sheet open.
    if ((target as Element).closest('a[href]')) changeOpen(false);
  }

  function focusSheet(event: Event) {
    // After opening by key the event is left alone, and the sheet places the focus in its own way.
    if (wasPressed.current) focusPanel(event);
  }

  // `pointerdown` comes before the click that opens the sheet, so the ref is already set when the
  // focus is placed. A key fires the click without it.
  return (
    <Sheet open={open ?? isOpen} onOpenChange={changeOpen}>
      <SheetTrigger asChild>
        <button
          type="button"
          data-slot="section-chips-tree-button"
          data-active={isActive}
          className={SECTION_CHIP_CLASS}
          onPointerDown={() => (wasPressed.current = true)}
        >
          {icon}
          <span className={isLabelHiddenOnPhones ? 'max-sm:sr-only' : undefined}>{label}</span>
          <ChevronDown aria-hidden />
        </button>
      </SheetTrigger>
      <SheetContent side="bottom" handle onOpenAutoFocus={focusSheet}>
        <SheetHeader className="border-b-0">
          <SheetTitle>{sheetTitle}</SheetTitle>
          <SheetDescription className="sr-only">{sheetDescription}</SheetDescription>
        </SheetHeader>
        <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain pb-2" onClick={closeAtLink}>
          {children}
        </div>
      </SheetContent>
    </Sheet>
  );
}
