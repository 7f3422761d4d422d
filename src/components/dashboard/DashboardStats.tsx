import { StatCardRow } from '@veltrana/design-system/stat-card';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';

import { LearningTimeCard } from './LearningTimeCard';
import { BadgeCarousel } from './statistics/BadgeCarousel';
import { StreakCard } from './StreakCard';

export function DashboardStats() {
  return (
    <StatCardRow aria-label="Deine Lernstatistik">
      <ErrorBoundary name="learning-time">
        <LearningTimeCard />
      </ErrorBoundary>
      <ErrorBoundary name="streak">
        <StreakCard orientation="vertical" />
      </ErrorBoundary>
      <ErrorBoundary name="badges">
        <BadgeCarousel />
      </ErrorBoundary>
    </StatCardRow>
  );
}
