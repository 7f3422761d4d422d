/*
 * Frames a planner form with title, description, body and optional footer, and sees to where the
 * focus goes on closing. The opener is determined on the first render and looked up again when the
 * dialog closes.
 */
import { Dialog, DialogBody, DialogContent, DialogFooter, DialogIntro } from '@veltrana/design-system/dialog';
import { type ReactNode, useState } from 'react';

import { takeFocusReturnTarget } from '../frame/focusReturn';
import { useMenuFocusReturn } from '../frame/useMenuFocusReturn';

export type PlannerDialogState = { open: boolean; onOpenChange: (open: boolean) => void };

type PlannerDialogProps = PlannerDialogState & {
  title: ReactNode;
  description: ReactNode;
  size?: 'sm' | 'md' | 'lg';
  className?: string;
  /** Buttons. */
  footer?: ReactNode;
  children: ReactNode;
};

/** The frame of the planner's forms; its questions have `ConfirmDialog`. */
export function PlannerDialog({
  open,
  onOpenChange,
  title,
  description,
  size = 'md',
  className,
  footer,
  children,
}: PlannerDialogProps) {
  const focusHandlers = useMenuFocusReturn();
  // Known before a field inside takes the focus by itself.
  const [findOpener] = useState(() => {
    // Read now, as the focus moves later. A target left by takeFocusReturnTarget takes precedence
    // over the focused element.
    const { activeElement } = document;
    return takeFocusReturnTarget() ?? (() => activeElement);
  });

  function returnFocus(event: Event) {
    focusHandlers.onCloseAutoFocus(event);
    const opener = findOpener();
    // An opener that has left the document, or was just the body, cannot usefully take the focus;
    // the event then stays as the menu handler left it.
    if (!(opener instanceof HTMLElement) || !opener.isConnected || opener === document.body) return;
    // Keeps the dialog's own focus handling from overriding the next line.
    event.preventDefault();
    opener.focus({ preventScroll: true });
  }

  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent size={size} className={className} {...focusHandlers} onCloseAutoFocus={returnFocus}>
        <DialogIntro title={title}>{description}</DialogIntro>
        <DialogBody>{children}</DialogBody>
        {footer && <DialogFooter>{footer}</DialogFooter>}
      </DialogContent>
    </Dialog>
  );
}
