import { StatCardRow } from '@veltrana/design-system/stat-card';

import { LearningTimeCard } from './LearningTimeCard';
import { BadgeCarousel } from './statistics/BadgeCarousel';
import { StreakCard } from './StreakCard';

export function DashboardStats() {
  return (
    <StatCardRow aria-label="Deine Lernstatistik">
      <LearningTimeCard />
      <StreakCard orientation="vertical" />
      <BadgeCarousel />
    </StatCardRow>
  );
}
