import { QueryClientProvider } from '@tanstack/react-query';
import { cleanup, render, screen } from '@testing-library/react';
import { TooltipProvider } from '@veltrana/design-system/tooltip';
import { afterEach, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import { DashboardStats } from './DashboardStats';

afterEach(() => {
  cleanup();
  queryClient.clear();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test('a figure that cannot be shown leaves the others', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  stubBackend({
    'badges.getBadges': [],
    'streak.getWeeklyStreak': { daysInStreak: 12, thisWeeksStreak: [] },
    'userActivity.getDailyUsageTime': { from: 'another version of the backend' },
  });
  render(
    <QueryClientProvider client={queryClient}>
      <TooltipProvider>
        <DashboardStats />
      </TooltipProvider>
    </QueryClientProvider>,
  );

  await screen.findByText('Dieser Teil konnte nicht angezeigt werden');
  await screen.findByText('12');
});
