import type { FirstStepsSectionProgress } from '@/lib/guidance/first-steps/progress';
import { getFirstStepsPanelActions, useOpenFirstStepsSection } from '@/stores/firstStepsPanel.store';

import { FirstStepsChip } from './FirstStepsChip';

/** Opens the panel, which on narrow screens is a sheet of the whole page. */
export function FirstStepsSectionChip({
  section: { done, id, skipped, total },
}: {
  section: FirstStepsSectionProgress;
}) {
  const isOpen = useOpenFirstStepsSection() === id;
  return (
    <FirstStepsChip
      data-first-steps-chip={id}
      data-state={isOpen ? 'open' : 'closed'}
      aria-expanded={isOpen}
      aria-haspopup="dialog"
      done={done}
      total={total}
      skipped={skipped}
      onClick={() => getFirstStepsPanelActions().openPanel(id)}
    />
  );
}
