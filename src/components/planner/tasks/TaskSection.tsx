import type { ReactNode } from 'react';

import { PlannerCardNote } from '../kit/PlannerCard';

type TaskSectionProps = {
  title: string;
  /** Where one section is all that the list has. */
  hideTitle?: boolean;
  /** Rows of tasks. */
  children: ReactNode;
};

/** A part of the list of tasks in a card. */
export function TaskSection({ title, hideTitle = false, children }: TaskSectionProps) {
  return (
    <section className="not-first:border-subtle not-first:border-t">
      {!hideTitle && <PlannerCardNote>{title}</PlannerCardNote>}
      <div role="list" aria-label={title} className="divide-subtle divide-y">
        {children}
      </div>
    </section>
  );
}
