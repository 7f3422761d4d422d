import { X } from 'lucide-react';
import { Dialog as DialogPrimitive } from 'radix-ui';
import type { ComponentProps, ReactNode } from 'react';

import { Button } from './button';
import { ignoreSecondPress, ignoreWhileClosing, tellSecondPress } from './closing';
import { useFocusReturn } from './focus-return';
import { part } from './part';
import { classVariants, mergeClassNames } from './utils';

export const Dialog = DialogPrimitive.Root;
export const DialogTrigger = DialogPrimitive.Trigger;
export const DialogClose = DialogPrimitive.Close;

type DialogContentProps = ComponentProps<typeof DialogPrimitive.Content> & {
  size?: 'sm' | 'md' | 'lg' | 'xl' | 'page' | 'full';
  showClose?: boolean;
  /** The content reaches the panel's bottom edge and scrolls by itself. */
  flush?: boolean;
  /** Keeps the dialog inside an element instead of the window. */
  container?: HTMLElement | null;
};

/** A window over the page; a sheet from below on phones. */
export function DialogContent({
  size = 'md',
  showClose = true,
  flush = false,
  container,
  className,
  children,
  ...props
}: DialogContentProps) {
  const focusHandlers = useFocusReturn(props);
  const position = container ? 'absolute' : 'fixed';
  const fillsPhones = !container && (size === 'page' || size === 'full');

  return (
    <DialogPrimitive.Portal container={container}>
      <DialogPrimitive.Overlay
        data-slot="dialog-overlay"
        {...tellSecondPress}
        className={mergeClassNames(DIALOG_OVERLAY_CLASSES, position)}
      />
      <DialogPrimitive.Content
        data-slot="dialog-content"
        {...ignoreWhileClosing}
        {...ignoreSecondPress}
        aria-modal="true"
        className={mergeClassNames(
          DIALOG_CONTENT_CLASSES,
          dialogSizeVariants({ size }),
          position,
          !container && (fillsPhones ? PHONE_SCREEN_CLASSES : DIALOG_PHONE_SHEET_CLASSES),
          flush && 'overflow-hidden pb-0',
          className,
        )}
        {...props}
        {...focusHandlers}
      >
        {children}
        {showClose && (
          <DialogPrimitive.Close asChild>
            <Button
              data-slot="dialog-close"
              type="button"
              variant="ghost"
              size="icon-sm"
              aria-label="Schließen"
              className={mergeClassNames(
                'absolute top-5 right-5',
                fillsPhones && 'max-md:mt-[env(safe-area-inset-top,0px)]', // below the clock and the camera
              )}
            >
              <X />
            </Button>
          </DialogPrimitive.Close>
        )}
      </DialogPrimitive.Content>
    </DialogPrimitive.Portal>
  );
}

export const DIALOG_OVERLAY_CLASSES = mergeClassNames(
  'inset-0 z-50 bg-overlay',
  'data-[state=open]:animate-in data-[state=open]:fade-in-0',
  'data-[state=closed]:animate-out data-[state=closed]:fade-out-0',
);

// Heights and vertical insets are properties: phones change the values, and a caller's own `h-…` or
// `pb-…` still replaces them everywhere.
export const DIALOG_CONTENT_CLASSES = mergeClassNames(
  'inset-0 z-50 m-auto flex w-[calc(100%-4rem)] flex-col gap-5 rounded-xl bg-popover text-foreground shadow-xl',
  // Only for what has no body that scrolls, such as a long question in a low window.
  'overflow-y-auto',
  'h-(--dialog-height) max-h-(--dialog-max-height) pt-(--dialog-inset-top) pb-(--dialog-inset-bottom)',
  '[--dialog-height:fit-content] [--dialog-max-height:calc(100%-4rem)]',
  '[--dialog-inset-bottom:1.5rem] [--dialog-inset-top:1.5rem] flat:[--dialog-max-height:100%]',
  'animation-duration-200 outline-none data-[state=open]:animate-in data-[state=open]:fade-in-0 data-[state=open]:zoom-in-95',
  'data-[state=closed]:animate-out data-[state=closed]:fade-out-0 data-[state=closed]:zoom-out-95',
  'motion-reduce:animate-none!',
);

const dialogSizeVariants = classVariants('', {
  variants: {
    size: {
      sm: 'max-w-md',
      md: 'max-w-xl',
      lg: 'max-w-3xl',
      xl: 'max-w-5xl',
      page: 'max-w-[84rem] [--dialog-height:calc(100%-4rem)]',
      full: '[--dialog-height:calc(100%-4rem)]',
    },
  },
});

const PHONE_SLIDE_CLASSES = mergeClassNames(
  'max-md:data-[state=open]:fade-in-100 max-md:data-[state=open]:slide-in-from-bottom',
  'max-md:data-[state=open]:zoom-in-100 max-md:data-[state=closed]:zoom-out-100',
  'max-md:data-[state=closed]:fade-out-100 max-md:data-[state=closed]:slide-out-to-bottom',
);

export const DIALOG_PHONE_SHEET_CLASSES = mergeClassNames(
  'max-md:top-auto max-md:m-0 max-md:w-full max-md:max-w-none max-md:overscroll-contain max-md:rounded-b-none',
  'max-md:[--dialog-max-height:92dvh]',
  'max-md:[--dialog-inset-bottom:calc(1.5rem+var(--app-safe-area-bottom,env(safe-area-inset-bottom,0px)))]',
  PHONE_SLIDE_CLASSES,
);

const PHONE_SCREEN_CLASSES = mergeClassNames(
  // A desktop window that is zoomed in counts as a phone, and keeps its own buttons in the title bar.
  'max-md:top-[var(--app-title-bar-height,0px)] max-md:m-0 max-md:w-full max-md:max-w-none max-md:rounded-none',
  'max-md:[--dialog-height:auto] max-md:[--dialog-max-height:none]',
  'max-md:[--dialog-inset-top:calc(1rem+env(safe-area-inset-top,0px))]',
  'max-md:[--dialog-inset-bottom:calc(1rem+var(--app-safe-area-bottom,env(safe-area-inset-bottom,0px)))]',
  PHONE_SLIDE_CLASSES,
);

/** For a body whose head and foot would leave it no room: the window scrolls as a whole. */
export const SCROLLS_WITH_ALL_CLASSES = 'flat:flex-none flat:overflow-visible';

export const DialogHeader = part('div', 'dialog-header', 'flex flex-col gap-1.5 pr-16 pl-6');

export function DialogBody({
  flush = false,
  className,
  ...props
}: ComponentProps<'div'> & { flush?: boolean }) {
  return (
    <div
      data-slot="dialog-body"
      className={mergeClassNames(
        // The sliver above and below leaves room for focus outlines at the edges. Not `flex-1`: where a window is as
        // high as its content, iPhones would give the body no height.
        '-my-1 min-h-0 flex-auto overflow-y-auto px-6 py-1',
        flush ? 'my-0 overflow-hidden p-0' : SCROLLS_WITH_ALL_CLASSES,
        className,
      )}
      {...props}
    />
  );
}

/** Lines stack upwards, so that a long confirmation comes to stand above "Abbrechen". */
export const DIALOG_FOOTER_CLASSES =
  'flex flex-wrap-reverse justify-end gap-2 px-6 max-md:*:min-w-max max-md:*:flex-1';
export const DialogFooter = part('div', 'dialog-footer', DIALOG_FOOTER_CLASSES);

export const DIALOG_TITLE_CLASSES = 'font-serif text-xl font-bold text-balance cramped:text-[6vw]';
export const DialogTitle = part(DialogPrimitive.Title, 'dialog-title', DIALOG_TITLE_CLASSES);

export const DialogDescription = part(
  DialogPrimitive.Description,
  'dialog-description',
  'text-foreground-secondary',
);

/** The head of most dialogs: what this one is for, and a sentence about it. */
export function DialogIntro({ title, children }: { title: ReactNode; children?: ReactNode }) {
  return (
    <DialogHeader>
      <DialogTitle>{title}</DialogTitle>
      {children && <DialogDescription>{children}</DialogDescription>}
    </DialogHeader>
  );
}

type DialogOutroProps = {
  cancel?: Pick<ComponentProps<typeof Button>, 'className' | 'disabled' | 'onClick'>;
  children?: ReactNode;
};

/** The foot of most dialogs: "Abbrechen", which closes this one as Escape does, and the button that it is there for. */
export function DialogOutro({ cancel, children }: DialogOutroProps) {
  return (
    <DialogFooter>
      <DialogPrimitive.Close asChild>
        <Button type="button" variant="subtle" {...cancel}>
          Abbrechen
        </Button>
      </DialogPrimitive.Close>
      {children}
    </DialogFooter>
  );
}
