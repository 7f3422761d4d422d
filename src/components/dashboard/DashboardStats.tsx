/*
 * Puts the daily figures and the badges in one labelled row; the boundary keeps a rendering error
 * in the badges from taking the row down.
 */
import { StatCardRow } from '@veltrana/design-system/stat-card';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';

import { DailyStats } from './DailyStats';
import { BadgeCarousel } from './statistics/BadgeCarousel';

export function DashboardStats() {
  return (
    <StatCardRow aria-label="Deine Lernstatistik">
      <DailyStats orientation="vertical" />
      <ErrorBoundary name="badges">
        <BadgeCarousel />
      </ErrorBoundary>
    </StatCardRow>
  );
}
