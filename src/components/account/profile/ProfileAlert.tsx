import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { CircleAlert, CircleCheck, Info } from 'lucide-react';
import type { ReactNode } from 'react';

import { comeIntoView } from '@/utils/comeIntoView';

const ICONS = { apricot: Info, clover: CircleCheck, scarlet: CircleAlert };

type ProfileAlertProps = {
  /** A notice, a success or a failure. */
  variant: keyof typeof ICONS;
  title?: ReactNode;
  children?: ReactNode;
};

/** A message above the cards of a page. */
export function ProfileAlert({ variant, title, children }: ProfileAlertProps) {
  const Icon = ICONS[variant];
  return (
    <Alert
      variant={variant}
      ref={variant === 'clover' ? focus : comeIntoView}
      tabIndex={variant === 'clover' ? -1 : undefined}
      className="outline-none"
    >
      <Icon />
      {title && <AlertTitle>{title}</AlertTitle>}
      {children && (
        <AlertDescription>
          <p>{children}</p>
        </AlertDescription>
      )}
    </Alert>
  );
}

/** What was done is gone with its button, so that the focus would be lost. */
function focus(alert: HTMLElement | null) {
  alert?.focus();
}
