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
import type { ReactNode } from 'react';

type StatusPanelProps = {
  icon: ReactNode;
  title: ReactNode;
  titleAs?: 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'h6';
  description: ReactNode;
  actions?: ReactNode;
  children?: ReactNode;
};

/** The one look of every message that fills a page. */
export function StatusPanel({
  icon,
  title,
  titleAs: Heading = 'h1',
  description,
  actions,
  children,
}: StatusPanelProps) {
  return (
    <Card>
      <Empty>
        <EmptyHeader>
          <EmptyMedia>
            <IconChip size="lg">{icon}</IconChip>
          </EmptyMedia>
          <EmptyTitle asChild>
            <Heading>{title}</Heading>
          </EmptyTitle>
          <EmptyDescription>{description}</EmptyDescription>
        </EmptyHeader>
        {actions && <EmptyContent>{actions}</EmptyContent>}
        {children}
      </Empty>
    </Card>
  );
}

/** Centres the panel where the app's frame is already there. */
export function StatusPanelFrame({ children }: { children: ReactNode }) {
  return (
    <main className="flex flex-1 flex-col px-4 py-6 sm:px-6 sm:py-10">
      <div className="m-auto flex w-full max-w-[36rem] flex-col items-stretch gap-6">{children}</div>
    </main>
  );
}
