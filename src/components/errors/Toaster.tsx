import { buttonVariants } from '@veltrana/design-system/button';
import { focusIfFree } from '@veltrana/design-system/focus-return';
import { Spinner } from '@veltrana/design-system/spinner';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { CircleAlert, CircleCheck, Info, X } from 'lucide-react';
import { DismissableLayer } from 'radix-ui/internal';
import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { toast, Toaster as ToastRegion, type ToasterProps, useSonner } from 'sonner';

import { openToasts } from '@/lib/errorHandling/toasts';

/** The region that shows the page's toasts. There is one at a time. */
export function Toaster({ className, position }: Pick<ToasterProps, 'className' | 'position'>) {
  const region = useRef<HTMLElement>(null);
  useRoomForButtons(region);
  useEffect(() => letKeyboardPass(region.current!), []);
  useEffect(() => openToasts(toast), []); // after the region's own effects, or it would miss the first
  useEffect(() => letToastsPass(), []);
  const offset = position?.startsWith('top')
    ? { top: 'calc(var(--app-title-bar-height, 0px) + env(safe-area-inset-top, 0px) + 8px)' }
    : undefined;

  return (
    // Whoever puts a toast away doesn't press beside the dialog that is open, which would close it.
    <DismissableLayer.Branch>
      <ToastRegion
        ref={region}
        className={className}
        position={position}
        offset={offset}
        mobileOffset={offset}
        closeButton
        containerAriaLabel="Benachrichtigungen"
        icons={icons}
        toastOptions={{ unstyled: true, classNames, closeButtonAriaLabel: 'Schließen' }}
      />
    </DismissableLayer.Branch>
  );
}

/** Where somebody goes on after what a toast tells: to the next card, or to another try. */
const NEXT_BUTTONS = [
  '[data-state=open] :is([data-slot$=dialog-footer], [data-slot=sheet-footer])',
  '[data-slot$=-page-actions]',
  '[data-slot=flashcard-footer] button',
  '[type=submit]',
  'button:focus:not([data-sonner-toast] *)', // the one just pressed
].join();

/** How far toasts reach from the window's corner. */
const TOAST_REACH = { x: 404, y: 200 };

/** Lets toasts stand above such buttons where they would cover them. */
function useRoomForButtons(region: RefObject<HTMLElement | null>) {
  const { toasts } = useSonner();

  useLayoutEffect(() => {
    if (toasts.length === 0) return undefined;
    function makeRoom() {
      const tops = [...document.querySelectorAll(NEXT_BUTTONS)]
        .map((buttons) => buttons.getBoundingClientRect())
        .filter(
          ({ bottom, right }) => innerWidth - right < TOAST_REACH.x && innerHeight - bottom < TOAST_REACH.y,
        )
        .map(({ top }) => top);
      const height = innerHeight - Math.min(innerHeight, ...tops);
      region.current?.style.setProperty('--buttons-below-toasts', `${height}px`);
    }
    makeRoom();
    const dialogs = new MutationObserver(makeRoom); // the next one may open while they are still there
    dialogs.observe(document.body, { childList: true });
    return () => dialogs.disconnect();
  }, [region, toasts]);
}

/**
 * The library sends whoever goes on from a toast by the tab key back to where they came from, and so in circles. It
 * learns of no such place here: only a toast that is closed gives the focus back.
 */
function letKeyboardPass(region: HTMLElement) {
  let cameFrom: HTMLElement | null = null;
  const enter = (event: FocusEvent) => {
    if (region.contains(event.relatedTarget as Element | null)) return;
    cameFrom = event.relatedTarget as HTMLElement | null;
    Object.defineProperty(event, 'relatedTarget', { value: null });
  };
  const leave = ({ relatedTarget, target }: FocusEvent) => {
    if (relatedTarget === null)
      queueMicrotask(() => !(target as Element).isConnected && cameFrom && focusIfFree(cameFrom));
  };
  const listening = new AbortController();
  region.addEventListener('focusin', enter, { signal: listening.signal });
  region.addEventListener('focusout', leave, { signal: listening.signal });
  return () => listening.abort();
}

/**
 * Toasts stay while the pointer is on them. One that appears beneath a resting pointer, where a dialog's button stood a
 * moment ago, isn't being read: it goes like any other, until the pointer moves.
 */
function letToastsPass() {
  let [restsX, restsY] = [NaN, NaN];
  const remember = ({ screenX, screenY }: MouseEvent) => {
    [restsX, restsY] = [screenX, screenY];
  };
  const leave = ({ screenX, screenY, target }: MouseEvent) => {
    if (screenX !== restsX || screenY !== restsY) return;
    if (target instanceof Element && target.closest('[data-sonner-toast]')) {
      target.dispatchEvent(new MouseEvent('mouseout', { bubbles: true }));
    }
  };
  const listening = new AbortController();
  window.addEventListener('mousemove', remember, { passive: true, signal: listening.signal });
  window.addEventListener('mouseover', leave, { passive: true, signal: listening.signal });
  return () => listening.abort();
}

const icons = {
  success: <CircleCheck className="text-clover-icon" />,
  error: <CircleAlert className="text-scarlet-icon" />,
  info: <Info className="text-lagoon-icon" />,
  loading: <Spinner aria-hidden role="presentation" />,
  close: <X />,
};

const classNames = {
  toast: mergeClassNames(
    'flex w-(--width) items-start gap-3 rounded-lg border border-border bg-popover p-4 pr-12 font-sans text-sm text-foreground shadow-lg',
    // Those behind the front one are only edges until the stack opens.
    '*:transition-opacity data-[expanded=false]:data-[front=false]:*:opacity-0',
  ),
  icon: 'relative size-5 shrink-0 [&_svg]:size-5',
  content: 'flex min-w-0 flex-1 flex-col gap-0.5',
  title: 'font-semibold',
  description: 'break-words whitespace-pre-line text-muted-foreground',
  actionButton: buttonVariants({ size: 'sm' }),
  cancelButton: buttonVariants({ size: 'sm', variant: 'subtle' }),
  closeButton: mergeClassNames(
    buttonVariants({ size: 'icon-sm', variant: 'ghost' }),
    'absolute top-2 right-2',
  ),
};
