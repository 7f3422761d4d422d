import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, ReactNode } from 'react';

type UpdateNoticeProps = Omit<ComponentProps<'div'>, 'title'> & {
  title: string;
  icon: ReactNode;
  /** The button exists only with both a label and something to do. */
  actionLabel?: string;
  onAction?: () => void;
  dismissLabel?: string;
  onDismiss?: () => void;
};

/** Floats in a corner of the window and tells of the app itself. */
export function UpdateNotice({
  title,
  icon,
  children,
  actionLabel,
  onAction,
  dismissLabel = 'Später',
  onDismiss,
  className,
  ...props
}: UpdateNoticeProps) {
  const hasAction = Boolean(actionLabel && onAction);

  return (
    <div
      role="status"
      data-slot="update-notice"
      className={mergeClassNames(
        'fixed inset-x-4 bottom-[calc(var(--app-bottom-bar-height,0px)+1rem)] z-40 flex flex-col gap-3 rounded-xl p-4',
        'bg-brand-panel text-inverse shadow-lg sm:right-12 sm:left-auto sm:w-88 lg:right-16 lg:bottom-6',
        'animate-in fade-in-0 slide-in-from-bottom-2 motion-reduce:animate-none',
        className,
      )}
      {...props}
    >
      <p className="type-card-title flex items-center gap-2 [&_svg]:size-5 [&_svg]:shrink-0">
        {icon}
        {title}
      </p>
      {children && <p className="text-inverse-muted text-sm">{children}</p>}
      {(hasAction || onDismiss) && (
        <div className="flex flex-wrap gap-2">
          {hasAction && (
            <Button type="button" size="sm" variant="elevated" onClick={onAction}>
              {actionLabel}
            </Button>
          )}
          {onDismiss && (
            <Button type="button" size="sm" variant="inverse" onClick={onDismiss}>
              {dismissLabel}
            </Button>
          )}
        </div>
      )}
    </div>
  );
}
