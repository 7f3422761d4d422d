import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';

import { Card, CardHeader, CardTitle } from './card';

type StatCardProps = { icon: LucideIcon; label: string; value: ReactNode };

/** One figure with its name. */
export function StatCard({ icon: Icon, label, value }: StatCardProps) {
  return (
    <Card data-slot="stat-card">
      <CardHeader className="flex-1 grid-rows-[1fr_auto] gap-1">
        <div className="text-muted-foreground flex min-h-8 items-center gap-2">
          <Icon aria-hidden className="size-4 shrink-0" />
          <CardTitle
            role="heading"
            aria-level={2}
            variant="ui"
            className="text-sm text-balance wrap-break-word"
          >
            {label}
          </CardTitle>
        </div>
        <p className="text-3xl font-semibold tabular-nums">{value}</p>
      </CardHeader>
    </Card>
  );
}
