import { createFileRoute } from '@tanstack/react-router';

import { BadgesPage } from '@/components/account/profile/BadgesPage';
import { LearningTimeCard } from '@/components/dashboard/LearningTimeCard';
import { StreakCard } from '@/components/dashboard/StreakCard';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/badges')({
  component: Badges,
});

function Badges() {
  return (
    <BadgesPage
      statistics={
        <>
          <LearningTimeCard />
          <StreakCard />
        </>
      }
    />
  );
}
