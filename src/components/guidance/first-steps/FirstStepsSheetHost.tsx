import { Sheet } from '@veltrana/design-system/sheet';

import { useLastDefined } from '@/hooks/useLastDefined';
import { dismissFirstStepsAutoPanel, useOpenFirstStepsSection } from '@/stores/firstStepsPanel.store';

import { FirstStepsSectionView } from './FirstStepsSectionView';
import { FirstStepsSheet } from './FirstStepsSheet';
import { findSectionTrigger, focusAppContent } from './focus';

/** The panel on narrow screens. */
export function FirstStepsSheetHost() {
  const openId = useOpenFirstStepsSection();
  const sectionId = useLastDefined(openId ?? undefined); // it keeps its content while it slides away

  function returnFocus(event: Event) {
    event.preventDefault();
    const focused = document.activeElement;
    if (focused && focused !== document.body) return;
    const chip = sectionId && findSectionTrigger(sectionId);
    if (chip) chip.focus({ preventScroll: true });
    else focusAppContent();
  }

  return (
    <Sheet open={openId !== null} onOpenChange={(opens) => !opens && dismissFirstStepsAutoPanel()}>
      <FirstStepsSheet onCloseAutoFocus={returnFocus}>
        {sectionId && <FirstStepsSectionView sectionId={sectionId} />}
      </FirstStepsSheet>
    </Sheet>
  );
}
