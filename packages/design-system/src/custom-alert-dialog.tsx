import { type MouseEvent, type ReactNode, useState } from 'react';

import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogFooter,
  AlertDialogIntro,
} from './alert-dialog';

type CustomAlertDialogProps = {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  title: ReactNode;
  description: ReactNode;
  children?: ReactNode;
  actions: readonly {
    label: string;
    /** While a returned promise is pending, the question stays and takes no other answer. */
    onClick: () => unknown;
    disabled?: boolean;
    variant?: 'destructive' | 'primary';
  }[];
  cancelText?: string;
  showCancel?: boolean;
  size?: 'sm' | 'md';
  /** Where the focus goes when what it came from is gone. */
  onCloseAutoFocus?: (event: Event) => void;
};

/** An alert dialog for questions with more than one answer. */
export function CustomAlertDialog({
  open,
  onOpenChange,
  title,
  description,
  children,
  actions,
  cancelText = 'Abbrechen',
  showCancel = true,
  size,
  onCloseAutoFocus,
}: CustomAlertDialogProps) {
  const [running, setRunning] = useState<string | null>(null);

  async function answer(event: MouseEvent, { label, onClick }: (typeof actions)[number]) {
    const result = onClick();
    if (!(result instanceof Promise)) return; // the button closes the dialog by itself
    event.preventDefault();
    setRunning(label);
    // Its failure is shown where the write is made.
    await result.catch(() => {});
    setRunning(null);
    onOpenChange(false);
  }

  return (
    <AlertDialog open={open} onOpenChange={(opens) => running === null && onOpenChange(opens)}>
      <AlertDialogContent size={size} onCloseAutoFocus={onCloseAutoFocus}>
        <AlertDialogIntro title={title}>{description}</AlertDialogIntro>
        {children}
        <AlertDialogFooter>
          {showCancel && <AlertDialogCancel disabled={running !== null}>{cancelText}</AlertDialogCancel>}
          {actions.map((action) => (
            <AlertDialogAction
              key={action.label}
              variant={action.variant === 'destructive' ? 'destructive' : 'primary'}
              disabled={action.disabled || (running !== null && running !== action.label)}
              loading={running === action.label}
              onClick={(event) => void answer(event, action)}
            >
              {action.label}
            </AlertDialogAction>
          ))}
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}
