import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { bringIntoSight } from '@veltrana/design-system/scroll';
import { CircleAlert, CircleCheck, Info, type LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';

const ICONS = { apricot: Info, clover: CircleCheck, scarlet: CircleAlert, slate: Info };

type NoticeProps = {
  /** A warning, a success, a failure or a plain fact. */
  variant: keyof typeof ICONS;
  /** Instead of the variant's own. */
  icon?: LucideIcon;
  title?: ReactNode;
  children?: ReactNode;
  /** Buttons and whatever else stands below the text. */
  actions?: ReactNode;
  /** Answers what the person has just done, and so comes into view. */
  answer?: boolean;
};

/** A message among the blocks of a page. */
export function Notice({
  variant,
  icon: Icon = ICONS[variant],
  title,
  children,
  actions,
  answer = false,
}: NoticeProps) {
  const takesFocus = answer && variant === 'clover';

  return (
    <Alert
      variant={variant}
      ref={takesFocus ? focus : answer ? bringIntoSight : undefined}
      tabIndex={takesFocus ? -1 : undefined}
      className="outline-none"
    >
      <Icon aria-hidden />
      {title && <AlertTitle>{title}</AlertTitle>}
      {(children || actions) && (
        <AlertDescription>
          {children && <p>{children}</p>}
          {actions}
        </AlertDescription>
      )}
    </Alert>
  );
}

/** What was done is gone with its button, so that the focus would be lost. */
function focus(alert: HTMLElement | null) {
  alert?.focus();
}
