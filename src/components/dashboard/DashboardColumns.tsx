import type { ReactNode } from 'react';

/** Two sections beside each other where there is room, the first one wider. */
export function DashboardColumns({ children }: { children: ReactNode }) {
  return (
    <div className="grid grid-cols-[minmax(0,1fr)] items-start gap-8 xl:grid-cols-[minmax(0,1.5fr)_minmax(0,1fr)]">
      {children}
    </div>
  );
}
