import type { ReactNode } from 'react';

import { PageEmpty } from '@/components/page/PageEmpty';

type StatusPanelProps = {
  icon: ReactNode;
  title: ReactNode;
  titleAs?: 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'h6';
  description: ReactNode;
  actions?: ReactNode;
  children?: ReactNode;
};

/** A message that fills a page. */
export function StatusPanel({ titleAs = 'h1', description, children, ...message }: StatusPanelProps) {
  return (
    <PageEmpty titleAs={titleAs} footer={children} {...message}>
      {description}
    </PageEmpty>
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
