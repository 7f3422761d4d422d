import { useRouter } from '@tanstack/react-router';
import { useEffect } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';
import {
  getFirstStepsPanelActions,
  readOpenFirstStepsSection,
  useOpenFirstStepsSection,
} from '@/stores/firstStepsPanel.store';

import { FIRST_STEPS_SECTION_NAV_ITEMS, isNavPathActive } from '../../app-shell/nav/mainNav';
import { FirstStepsAutoOpen } from './FirstStepsAutoOpen';
import { FirstStepsCompletionToasts } from './FirstStepsCompletionToasts';
import { FirstStepsHintLayer } from './FirstStepsHintLayer';
import { FirstStepsSheetHost } from './FirstStepsSheetHost';
import { useFirstStepsPanelOpener } from './useFirstStepsPanelOpener';

/** What the first steps do on every page. */
export function FirstStepsHost() {
  useFirstStepsPanelOpener();
  useCloseOnLeaving();
  return (
    <>
      <FirstStepsAutoOpen />
      <FirstStepsCompletionToasts />
      {useIsMobile() && <FirstStepsSheetHost />}
      <FirstStepsHintLayer isPanelOpen={useOpenFirstStepsSection() !== null} />
    </>
  );
}

/** The panel belongs to its section. */
function useCloseOnLeaving() {
  const router = useRouter();
  useEffect(
    () =>
      router.subscribe('onResolved', ({ toLocation }) => {
        const id = readOpenFirstStepsSection();
        if (id && !isNavPathActive(toLocation.pathname, FIRST_STEPS_SECTION_NAV_ITEMS[id].to))
          getFirstStepsPanelActions().closePanel();
      }),
    [router],
  );
}
