/*
 * Draws grey shapes in the arrangement of the dashboard, so that the page moves little when the
 * content takes over. It uses the same column and grid components as the real sections, and can
 * leave out the statistics when these are already on the page. The outer element alone speaks to
 * screen readers, and the shapes are hidden from them.
 */
import { Card, CardContent } from '@veltrana/design-system/card';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { StatCardRow } from '@veltrana/design-system/stat-card';
import type { ReactNode } from 'react';

import { DashboardColumns } from './DashboardColumns';
import { DashboardListSkeleton } from './DashboardListSkeleton';
import { LearningPathCardSkeleton, LearningPathsGrid } from './learning/LearningPathsGrid';

/**
 * Used twice, as the name of the status region and as its hidden text, so the two cannot drift
 * apart.
 */
const LABEL = 'Dashboard wird geladen';

/** Holds the place of every section, or of those below the statistics. */
export function DashboardSkeleton({ withStats = true }: { withStats?: boolean }) {
  // The gap of this wrapper stands in for the spacing between sections. Children need their own
  // aria-hidden, since the status region itself must stay readable.
  return (
    <div role="status" aria-busy aria-label={LABEL} className="flex flex-col gap-8">
      <span className="sr-only">{LABEL}</span>
      {withStats && <StatsSkeleton />}
      <SectionSkeleton>
        <LearningPathsGrid>
          {skeletonKeys(4).map((key) => (
            <LearningPathCardSkeleton key={key} />
          ))}
        </LearningPathsGrid>
      </SectionSkeleton>
      <SectionSkeleton>
        <Skeleton className="h-72 rounded-xl" />
      </SectionSkeleton>
      <DashboardColumns>
        {skeletonKeys(2).map((key) => (
          <SectionSkeleton key={key}>
            <DashboardListSkeleton />
          </SectionSkeleton>
        ))}
      </DashboardColumns>
    </div>
  );
}

/**
 * Brings its own row, because it is dropped as a whole when withStats is false. The minimum height
 * keeps the cards tall although their shapes are small.
 */
function StatsSkeleton() {
  return (
    <StatCardRow aria-hidden>
      {skeletonKeys(3).map((key) => (
        <Card key={key} size="lg" className="min-h-72">
          <CardContent className="flex flex-1 flex-col gap-3">
            <Skeleton className="h-5 w-28" />
            <Skeleton className="h-8 w-24" />
            <Skeleton className="mt-auto h-24" />
          </CardContent>
        </Card>
      ))}
    </StatCardRow>
  );
}

/**
 * A short bar in place of the heading, with the section's shapes below. The whole is hidden from
 * screen readers, so a caller needs no aria-hidden of its own.
 */
function SectionSkeleton({ children }: { children: ReactNode }) {
  return (
    <div aria-hidden className="flex flex-col gap-4">
      <Skeleton className="my-1 h-6 w-44" />
      {children}
    </div>
  );
}
