import { FIRST_STEPS_SECTION_IDS, type FirstStepsSectionId } from '@veltrana/shared/guidance/firstSteps';
import { useEffect } from 'react';

import { usePageSettled } from '@/hooks/usePageSettled';
import { getVisibleFirstStepsSection } from '@/lib/guidance/first-steps/progress';
import { useFirstStepsStateQuery } from '@/lib/guidance/first-steps/queries';
import { USER_STORAGE_KEYS } from '@/lib/userData';
import { browserStorage } from '@/lib/webStorage';

/** How far the user is in a section's first steps, if it has any to show. The page comes before them. */
export function useFirstStepsSection(sectionId: FirstStepsSectionId | undefined) {
  const isPageSettled = usePageSettled();
  const { data: state, isFetched } = useFirstStepsStateQuery({
    enabled: isPageSettled && sectionId !== undefined,
  });
  const section = getVisibleFirstStepsSection(sectionId, state);

  // Until they are known, they have their place where they stood the last time: then nothing moves when they come.
  const shownNow =
    state && FIRST_STEPS_SECTION_IDS.filter((id) => getVisibleFirstStepsSection(id, state)).join(' ');
  const shown = isFetched ? shownNow : browserStorage.getItem(USER_STORAGE_KEYS.firstStepsShown);
  useEffect(() => {
    if (shownNow !== undefined) browserStorage.setItem(USER_STORAGE_KEYS.firstStepsShown, shownNow);
  }, [shownNow]);

  return { section, hasPlace: sectionId !== undefined && shown?.split(' ').includes(sectionId) };
}
