import type { FirstStepsSectionId } from '@veltrana/shared/guidance/firstSteps';

import { usePageSettled } from '@/hooks/usePageSettled';
import { getVisibleFirstStepsSection } from '@/lib/guidance/first-steps/progress';
import { useFirstStepsStateQuery } from '@/lib/guidance/first-steps/queries';

/** How far the user is in a section's first steps, if it has any to show. The page comes before them. */
export function useFirstStepsSection(sectionId: FirstStepsSectionId | undefined) {
  const { data: state } = useFirstStepsStateQuery({ enabled: usePageSettled() });
  return getVisibleFirstStepsSection(sectionId, state);
}
