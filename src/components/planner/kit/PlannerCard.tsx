import { CardAction, CardDescription, CardHeader, CardTitle } from '@veltrana/design-system/card';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ReactNode } from 'react';

type PlannerCardProps = {
  title: ReactNode;
  meta?: ReactNode;
  actions?: ReactNode;
  /** Beside the actions. */
  children?: ReactNode;
  className?: string;
};

/** The head of a card; its content follows as the card's next part. */
export function PlannerCard({ title, meta, actions, children, className }: PlannerCardProps) {
  return (
    <CardHeader className={mergeClassNames('items-baseline gap-x-6', className)}>
      <CardTitle variant="ui">{title}</CardTitle>
      {meta && <CardDescription>{meta}</CardDescription>}
      {(children || actions) && (
        <CardAction className="flex items-center gap-2 self-baseline">
          {children}
          {actions}
        </CardAction>
      )}
    </CardHeader>
  );
}

/** Heads a part of a list inside a card. */
export function PlannerCardNote({ children }: { children: ReactNode }) {
  return (
    <div className="border-subtle bg-muted border-b px-4 py-2">
      <p className="type-label text-muted-foreground">{children}</p>
    </div>
  );
}
