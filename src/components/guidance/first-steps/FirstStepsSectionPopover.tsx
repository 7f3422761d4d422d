import { Popover, PopoverTrigger } from '@veltrana/design-system/popover';
import { useSidebar } from '@veltrana/design-system/sidebar';

import type { FirstStepsSectionProgress } from '@/lib/guidance/first-steps/progress';
import {
  dismissFirstStepsAutoPanel,
  getFirstStepsPanelActions,
  readOpenFirstStepsSection,
  useOpenFirstStepsSection,
} from '@/stores/firstStepsPanel.store';

import { FirstStepsPill } from './FirstStepsPill';
import { FirstStepsPopover } from './FirstStepsPopover';
import { FirstStepsSectionView } from './FirstStepsSectionView';

/** The pill in a section's sidebar, with its panel beside it. */
export function FirstStepsSectionPopover({
  section: { done, id, skipped, total },
}: {
  section: FirstStepsSectionProgress;
}) {
  const { open: isSidebarOpen } = useSidebar();
  const isOpen = useOpenFirstStepsSection() === id && isSidebarOpen;

  function changeOpen(opens: boolean) {
    if (opens) getFirstStepsPanelActions().openPanel(id);
    else if (readOpenFirstStepsSection()) dismissFirstStepsAutoPanel(); // unless a link has closed it
  }

  return (
    <Popover open={isOpen} onOpenChange={changeOpen}>
      <PopoverTrigger asChild>
        <FirstStepsPill data-first-steps-pill={id} done={done} total={total} skipped={skipped} />
      </PopoverTrigger>
      <FirstStepsPopover>
        <FirstStepsSectionView sectionId={id} />
      </FirstStepsPopover>
    </Popover>
  );
}
