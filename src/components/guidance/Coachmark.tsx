import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { focusPanel } from '@veltrana/design-system/focus-return';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { part } from '@veltrana/design-system/part';
import { FLOATING_ANIMATION_CLASSES, PopoverPrimitive } from '@veltrana/design-system/popover';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { X } from 'lucide-react';
import { Dialog as DialogPrimitive } from 'radix-ui';
import {
  type ComponentProps,
  createContext,
  type KeyboardEvent,
  type ReactNode,
  use,
  useId,
  useLayoutEffect,
  useMemo,
} from 'react';

import { reachByKeyboard } from '@/utils/reachByKeyboard';

import { isAtCoachmark } from './floatingContent';

/** `hint`: a narrower card, for a single thought. */
type CoachmarkSize = 'default' | 'hint';

type CoachmarkContextValue = {
  centered: boolean;
  size: CoachmarkSize;
  onClose?: () => void;
  titleId?: string;
};

const CoachmarkContext = createContext<CoachmarkContextValue>({ centered: false, size: 'default' });

type PopoverContentProps = ComponentProps<typeof PopoverPrimitive.Content>;

type CoachmarkProps = Omit<
  PopoverContentProps,
  'onOpenAutoFocus' | 'onEscapeKeyDown' | 'onInteractOutside'
> & {
  /** What it points at. Without one it stands in the middle of the screen. */
  anchor: Element | null;
  open?: boolean;
  /** Asked to close; it never does so by itself. */
  onClose?: () => void;
  /** Takes the focus, and leaves the rest of the page for later. */
  modal?: boolean;
  size?: CoachmarkSize;
};

/** A small card that explains one control. */
export function Coachmark({ anchor, onClose, size = 'default', ...props }: CoachmarkProps) {
  const titleId = useId();
  const centered = anchor === null;
  const context = useMemo(
    () => ({ centered, size, onClose, titleId: centered ? undefined : titleId }),
    [centered, onClose, size, titleId],
  );
  return (
    <CoachmarkContext value={context}>
      {anchor ? (
        <AnchoredCoachmark anchor={anchor} onClose={onClose} size={size} {...props} />
      ) : (
        <CenteredCoachmark onClose={onClose} size={size} {...props} />
      )}
    </CoachmarkContext>
  );
}

function AnchoredCoachmark({
  anchor,
  open = true,
  onClose,
  modal = true,
  side = 'right',
  align = 'center',
  alignOffset = 0,
  collisionPadding = 16,
  size = 'default',
  className,
  children,
  ...props
}: CoachmarkProps & { anchor: Element }) {
  const { titleId } = use(CoachmarkContext);
  const anchorRef = useMemo(() => ({ current: anchor }), [anchor]);
  useLayoutEffect(() => {
    if (!open || !modal) return;
    anchor.setAttribute('data-coachmark-anchor', '');
    return () => anchor.removeAttribute('data-coachmark-anchor');
  }, [anchor, modal, open]);

  return (
    <PopoverPrimitive.Root open={open} modal={modal} onOpenChange={(opens) => !opens && onClose?.()}>
      <PopoverPrimitive.Anchor virtualRef={anchorRef} />
      <PopoverPrimitive.Portal>
        <PopoverPrimitive.Content
          data-slot="coachmark"
          aria-labelledby={titleId}
          aria-modal={modal || undefined}
          side={side}
          sideOffset={6}
          align={align}
          alignOffset={alignOffset}
          arrowPadding={8}
          collisionPadding={collisionPadding}
          className={mergeClassNames(
            CARD_CLASSES,
            SIZES[size],
            size === 'default' && 'max-h-(--radix-popover-content-available-height)', // a hint has nothing to scroll
            FLOATING_ANIMATION_CLASSES,
            className,
          )}
          onOpenAutoFocus={modal ? focusPanel : leaveFocus}
          onEscapeKeyDown={(event) => {
            if (!modal && !isAtCoachmark(document.activeElement, anchor)) event.preventDefault();
          }}
          onInteractOutside={(event) => event.preventDefault()}
          onKeyDownCapture={modal ? undefined : letTabPass}
          {...props}
        >
          {children}
          <CoachmarkArrow />
        </PopoverPrimitive.Content>
      </PopoverPrimitive.Portal>
    </PopoverPrimitive.Root>
  );
}

function CenteredCoachmark({
  open = true,
  onClose,
  modal = true,
  size = 'default',
  className,
  side: _side,
  align: _align,
  alignOffset: _alignOffset,
  collisionPadding: _collisionPadding,
  ...props
}: Omit<CoachmarkProps, 'anchor'>) {
  return (
    <DialogPrimitive.Root open={open} modal={modal} onOpenChange={(opens) => !opens && onClose?.()}>
      <DialogPrimitive.Portal>
        <DialogPrimitive.Content
          data-slot="coachmark"
          aria-describedby={undefined}
          aria-modal={modal || undefined}
          className={mergeClassNames(
            CARD_CLASSES,
            SIZES[size],
            'fixed top-1/2 left-1/2 max-h-[calc(100dvh-2rem)] -translate-1/2 animation-duration-200',
            'data-[state=open]:animate-in data-[state=open]:fade-in-0 data-[state=open]:zoom-in-95',
            'data-[state=open]:slide-in-from-bottom-2 data-[state=closed]:slide-out-to-bottom-2',
            'data-[state=closed]:animate-out data-[state=closed]:fade-out-0 data-[state=closed]:zoom-out-95',
            'motion-reduce:animate-none!',
            className,
          )}
          onOpenAutoFocus={modal ? focusPanel : leaveFocus}
          onInteractOutside={(event) => event.preventDefault()}
          {...props}
        />
      </DialogPrimitive.Portal>
    </DialogPrimitive.Root>
  );
}

const CARD_CLASSES = mergeClassNames(
  'z-50 flex max-w-[calc(100vw-2rem)] flex-col rounded-lg border bg-popover text-sm text-foreground shadow-lg',
  'outline-none',
);
const SIZES: Record<CoachmarkSize, string> = { default: 'w-96 gap-4 p-5', hint: 'w-72 gap-2 py-3 pr-3 pl-4' };

const leaveFocus = (event: Event) => event.preventDefault();

/** A popover leads the tab key round in a circle. Nobody asked for a hint, so nobody may be held by it. */
function letTabPass(event: KeyboardEvent) {
  if (event.key === 'Tab') event.stopPropagation();
}

/** Title, counter and close button in a row. */
export const CoachmarkHeader = part('div', 'coachmark-header', 'flex items-start gap-2');

export function CoachmarkTitle({ className, ...props }: ComponentProps<'h2'>) {
  const { centered, size, titleId } = use(CoachmarkContext);
  const title = (
    <h2
      id={titleId}
      data-slot="coachmark-title"
      className={mergeClassNames(
        'min-w-0 flex-1 text-balance',
        size === 'hint' ? 'py-0.5 text-sm font-medium' : 'type-card-title py-0.5',
        className,
      )}
      {...props}
    />
  );
  return centered ? <DialogPrimitive.Title asChild>{title}</DialogPrimitive.Title> : title;
}

export function CoachmarkClose({ onClick, ...props }: ComponentProps<typeof Button>) {
  const { onClose, size } = use(CoachmarkContext);
  return (
    <Button
      type="button"
      variant="ghost"
      size="icon-sm"
      aria-label="Schließen"
      className={size === 'hint' ? '-my-1 -mr-1' : '-mr-2'}
      onClick={(event) => {
        onClick?.(event);
        onClose?.();
      }}
      {...props}
    >
      <X />
    </Button>
  );
}

type CoachmarkStepProps = { current: number; total: number; variant?: 'text' | 'chip' };

/** How far a tour has come. */
export function CoachmarkStep({ current, total, variant = 'text' }: CoachmarkStepProps) {
  const count = (
    <>
      <span aria-hidden>{`${current} / ${total}`}</span>
      <span className="sr-only">{`Schritt ${current} von ${total}`}</span>
    </>
  );
  return variant === 'chip' ? (
    <Badge data-slot="coachmark-step" className="mt-1 tabular-nums">
      {count}
    </Badge>
  ) : (
    <span data-slot="coachmark-step" className="text-muted-foreground mr-auto text-sm tabular-nums">
      {count}
    </span>
  );
}

/** From edge to edge of the card. In a low window they scroll, and title and buttons stay. */
export function CoachmarkItems({ className, ...props }: ComponentProps<'ul'>) {
  return (
    <ul
      ref={reachByKeyboard}
      data-slot="coachmark-items"
      className={mergeClassNames(
        'divide-subtle -mx-5 min-h-0 divide-y overflow-y-auto overscroll-contain border-y outline-ring',
        'focus-visible:outline-2 focus-visible:-outline-offset-2',
        className,
      )}
      {...props}
    />
  );
}

type CoachmarkItemProps = Omit<ComponentProps<'li'>, 'title'> & { icon: ReactNode; title: ReactNode };

export function CoachmarkItem({ icon, title, className, children, ...props }: CoachmarkItemProps) {
  return (
    <li
      data-slot="coachmark-item"
      className={mergeClassNames('flex items-start gap-3 px-5 py-3', className)}
      {...props}
    >
      <IconChip size="compact">{icon}</IconChip>
      <div className="min-w-0">
        <p className="font-medium">{title}</p>
        <p className="text-foreground-secondary">{children}</p>
      </div>
    </li>
  );
}

type CoachmarkFooterProps = ComponentProps<'div'> & {
  /** Its buttons share the width. */
  stretch?: boolean;
};

export function CoachmarkFooter({ stretch = false, className, ...props }: CoachmarkFooterProps) {
  return (
    <div
      data-slot="coachmark-footer"
      data-stretch={stretch || undefined}
      className={mergeClassNames(
        'gap-2',
        stretch ? 'grid auto-cols-fr grid-flow-col' : 'flex justify-end',
        className,
      )}
      {...props}
    />
  );
}

/** A turned square, whose two outer edges go on where the card's end. It covers the piece of border between them. */
function CoachmarkArrow() {
  return (
    <PopoverPrimitive.Arrow asChild width={20} height={10}>
      <span data-slot="coachmark-arrow" className="relative -top-px block h-2.5 w-5 overflow-hidden">
        <span className="bg-popover absolute -top-2 left-1/2 size-3.5 -translate-x-1/2 rotate-45 rounded-xs border" />
      </span>
    </PopoverPrimitive.Arrow>
  );
}
