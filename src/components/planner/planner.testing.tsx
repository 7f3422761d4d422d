import type { LernplanerData } from '@veltrana/shared/planner/records';
import { TODAY } from '@veltrana/shared/planner/samplePlan.testing';
import type { ReactNode } from 'react';
import { afterEach, beforeEach, vi } from 'vitest';

import { showScreen } from '@/components/page/showScreen.testing';
import { queryClient } from '@/lib/api';
import { lernplanerQueryOptions } from '@/lib/planner/queries';
import { resetLernplanerUi } from '@/stores/lernplanerUi.store';

/** Planner screens on the day of the sample plan, with a backend that never answers: what shows is what shows at once. */
export function providePlanner() {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${TODAY}T12:00Z`) });
    vi.stubGlobal('fetch', () => new Promise(() => {}));
    resetLernplanerUi();
  });
  afterEach(() => {
    queryClient.clear();
    vi.unstubAllGlobals();
  });

  return (plan: LernplanerData, Screen: () => ReactNode) => {
    queryClient.setQueryData(lernplanerQueryOptions.queryKey, plan);
    return showScreen(Screen, '/lernplaner/plan');
  };
}
