import { Card } from '@veltrana/design-system/card';
import {
  Empty,
  EmptyContent,
  EmptyDescription,
  EmptyHeader,
  EmptyMedia,
  EmptyTitle,
} from '@veltrana/design-system/empty';
import { IconChip } from '@veltrana/design-system/icon-chip';
import type { Tone } from '@veltrana/design-system/tone';
import type { ReactNode } from 'react';

type PageEmptyProps = {
  icon: ReactNode;
  /** Of the icon. */
  tone?: Tone;
  /** The whole card wears a breath of the tone: for a place that people see empty on their first visit. */
  wash?: boolean;
  /** What is so: "Noch keine Sets". */
  title: ReactNode;
  titleAs?: 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'h6';
  /** What helps. */
  children?: ReactNode;
  actions?: ReactNode;
  /** Below the buttons. */
  footer?: ReactNode;
  /** Inside a card or table, which is a sheet already. */
  compact?: boolean;
};

/** Says that there is nothing to show, and what to do about it. */
export function PageEmpty({
  icon,
  tone,
  wash = false,
  title,
  titleAs: Heading = 'h2',
  children,
  actions,
  footer,
  compact = false,
}: PageEmptyProps) {
  const message = (
    <Empty size={compact ? 'compact' : 'default'}>
      <EmptyHeader>
        <EmptyMedia>
          <IconChip size={compact ? 'default' : 'lg'} tone={tone} wash={wash}>
            {icon}
          </IconChip>
        </EmptyMedia>
        <EmptyTitle asChild>
          <Heading>{title}</Heading>
        </EmptyTitle>
        {children && <EmptyDescription>{children}</EmptyDescription>}
      </EmptyHeader>
      {actions && <EmptyContent>{actions}</EmptyContent>}
      {footer}
    </Empty>
  );
  return compact ? message : <Card wash={wash ? tone : undefined}>{message}</Card>;
}
