import type { ReactNode } from 'react';

import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
} from './alert-dialog';

type CustomAlertDialogProps = {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  title: ReactNode;
  description: ReactNode;
  children?: ReactNode;
  actions: readonly {
    label: string;
    onClick: () => void;
    disabled?: boolean;
    variant?: 'destructive' | 'primary';
  }[];
  cancelText?: string;
  showCancel?: boolean;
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
}: CustomAlertDialogProps) {
  return (
    <AlertDialog open={open} onOpenChange={onOpenChange}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{title}</AlertDialogTitle>
          <AlertDialogDescription>{description}</AlertDialogDescription>
        </AlertDialogHeader>
        {children}
        <AlertDialogFooter>
          {showCancel && <AlertDialogCancel>{cancelText}</AlertDialogCancel>}
          {actions.map(({ label, onClick, disabled, variant }, index) => (
            <AlertDialogAction
              key={`${label}-${index}`}
              variant={variant === 'destructive' ? 'destructive' : 'primary'}
              disabled={disabled}
              onClick={onClick}
            >
              {label}
            </AlertDialogAction>
          ))}
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}
