/*
 * Asks a question in an alert dialog whose open state belongs to the caller. Cancelling reports
 * through onOpenChange, while the confirm button only calls onConfirm, so the dialog can stay open
 * with a loading button until the work is done.
 */
import {
  AlertDialog,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogFooter,
  AlertDialogIntro,
} from '@veltrana/design-system/alert-dialog';
import { Button } from '@veltrana/design-system/button';
import type { ReactNode } from 'react';

import { useMenuFocusReturn } from '../frame/useMenuFocusReturn';

type ConfirmDialogProps = {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  title: ReactNode;
  children: ReactNode;
  confirmLabel: string;
  /** Does what was asked for; whoever asked closes the dialog once that has worked. */
  onConfirm: () => void;
  cancelLabel?: string;
  danger?: boolean;
  /**
   * Affects the confirm button alone; cancelling stays possible in the meantime.
   */
  pending?: boolean;
};

export function ConfirmDialog({
  open,
  onOpenChange,
  title,
  children,
  confirmLabel,
  onConfirm,
  cancelLabel = 'Abbrechen',
  danger = false,
  pending = false,
}: ConfirmDialogProps) {
  // Spread onto the content so that closing gives the focus back, even if the button that opened
  // the dialog is gone by then.
  const focusHandlers = useMenuFocusReturn();
  return (
    <AlertDialog open={open} onOpenChange={onOpenChange}>
      <AlertDialogContent {...focusHandlers}>
        <AlertDialogIntro title={title}>{children}</AlertDialogIntro>
        <AlertDialogFooter>
          <AlertDialogCancel>{cancelLabel}</AlertDialogCancel>
          <Button variant={danger ? 'destructive' : 'primary'} loading={pending} onClick={onConfirm}>
            {confirmLabel}
          </Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}
