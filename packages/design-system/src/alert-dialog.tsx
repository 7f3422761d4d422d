/*
 * Builds a confirmation dialog from Radix's alert dialog, in the classes of the ordinary dialog.
 * Root and trigger are passed on as they are, while the content brings its own portal and overlay,
 * so that callers nest only the intro or header and the footer in it. Radix keeps the open state,
 * and both answer buttons close the dialog through it.
 */
import { AlertDialog as AlertDialogPrimitive } from 'radix-ui';
import type { ComponentProps, ReactNode } from 'react';

import { Button, buttonVariants } from './button';
import { ignoreWhileClosing } from './closing';
import {
  DIALOG_CONTENT_CLASSES,
  DIALOG_FOOTER_CLASSES,
  DIALOG_OVERLAY_CLASSES,
  DIALOG_PHONE_SHEET_CLASSES,
  DIALOG_TITLE_CLASSES,
} from './dialog';
import { useFocusReturn } from './focus-return';
import { part } from './part';
import { mergeClassNames } from './utils';

export const AlertDialog = AlertDialogPrimitive.Root;
export const AlertDialogTrigger = AlertDialogPrimitive.Trigger;

type AlertDialogContentProps = ComponentProps<typeof AlertDialogPrimitive.Content> & {
  size?: 'sm' | 'md';
  /**
   * With an element, dialog and overlay are rendered into it and placed against it; null or
   * nothing means the document's body and the whole window.
   */
  container?: HTMLElement | null;
};

/** A question with consequences: it ends through its buttons, not through a press beside it. */
export function AlertDialogContent({ size = 'sm', container, className, ...props }: AlertDialogContentProps) {
  // Made from the caller's props and spread after them, so these handlers take the place of any
  // the caller gave under the same names.
  const focusHandlers = useFocusReturn(props);
  const position = container ? 'absolute' : 'fixed';

  return (
    <AlertDialogPrimitive.Portal container={container}>
      <AlertDialogPrimitive.Overlay
        data-slot="alert-dialog-overlay"
        className={mergeClassNames(DIALOG_OVERLAY_CLASSES, position)}
      />
      <AlertDialogPrimitive.Content
        data-slot="alert-dialog-content"
        {...ignoreWhileClosing}
        aria-modal="true"
        className={mergeClassNames(
          DIALOG_CONTENT_CLASSES,
          size === 'md' ? 'max-w-xl' : 'max-w-md',
          position,
          !container && DIALOG_PHONE_SHEET_CLASSES,
          className,
        )}
        {...props}
        {...focusHandlers}
      />
    </AlertDialogPrimitive.Portal>
  );
}

export const AlertDialogHeader = part('div', 'alert-dialog-header', 'flex flex-col gap-1.5 px-6');

export const AlertDialogFooter = part('div', 'alert-dialog-footer', DIALOG_FOOTER_CLASSES);

export const AlertDialogTitle = part(AlertDialogPrimitive.Title, 'alert-dialog-title', DIALOG_TITLE_CLASSES);

export const AlertDialogDescription = part(
  AlertDialogPrimitive.Description,
  'alert-dialog-description',
  'text-foreground-secondary',
);

/** The question, and what to know before the answer. */
export function AlertDialogIntro({ title, children }: { title: ReactNode; children: ReactNode }) {
  // Radix names the dialog by its title and describes it by its description, so a screen reader
  // reads out both when it opens.
  return (
    <AlertDialogHeader>
      <AlertDialogTitle>{title}</AlertDialogTitle>
      <AlertDialogDescription>{children}</AlertDialogDescription>
    </AlertDialogHeader>
  );
}

type AlertDialogActionProps = ComponentProps<typeof AlertDialogPrimitive.Action> &
  Pick<ComponentProps<typeof Button>, 'loading' | 'variant'>;

export function AlertDialogAction({
  variant,
  loading,
  asChild,
  className,
  children,
  ...props
}: AlertDialogActionProps) {
  // Radix hands its closing click handler down to our Button, which therefore has to be the only
  // child. While `loading`, Button stops the click in the capture phase, before that handler, and
  // the dialog stays open. The caller's `asChild` is meant for Button, as the primitive's own is
  // already taken.
  return (
    <AlertDialogPrimitive.Action asChild {...props}>
      <Button asChild={asChild} variant={variant} loading={loading} className={className}>
        {children}
      </Button>
    </AlertDialogPrimitive.Action>
  );
}

export function AlertDialogCancel({
  className,
  ...props
}: ComponentProps<typeof AlertDialogPrimitive.Cancel>) {
  // Radix renders this button itself, so it borrows only the look of Button and knows no
  // `loading`.
  return (
    <AlertDialogPrimitive.Cancel
      className={mergeClassNames(buttonVariants({ variant: 'subtle' }), className)}
      {...props}
    />
  );
}
