/*
 * Answers requests to open a section's first steps panel. `open` checks that the section has steps
 * and reopens it if it was closed, then `show` picks the way to the panel: at once, after the
 * sidebar has opened, or along with a navigation to the section's page.
 */
import { useNavigate, useRouter } from '@tanstack/react-router';
import { useSidebar } from '@veltrana/design-system/sidebar';
import type { FirstStepsSectionId } from '@veltrana/shared/guidance/firstSteps';
import { useEffect, useEffectEvent } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';
import { sendFirstStepsUpdate } from '@/lib/guidance/first-steps/mutations';
import { getFirstStepsSectionProgress } from '@/lib/guidance/first-steps/progress';
import { readFirstStepsState } from '@/lib/guidance/first-steps/queries';
import { watchDocument } from '@/lib/guidance/watchDocument';
import { getFirstStepsPanelActions, registerFirstStepsPanelOpener } from '@/stores/firstStepsPanel.store';

import { FIRST_STEPS_SECTION_NAV_ITEMS, isNavPathActive } from '../../app-shell/nav/mainNav';

const SIDEBAR_OPENS_WITHIN_MS = 250;
const PILL_COMES_WITHIN_MS = 500;

/** Brings a section's panel onto the screen for whoever requests it. */
export function useFirstStepsPanelOpener() {
  const isMobile = useIsMobile();
  const navigate = useNavigate();
  const router = useRouter();
  const { open: isSidebarOpen, openNextSidebar, setOpen } = useSidebar();
  const { openPanel } = getFirstStepsPanelActions();

  const show = useEffectEvent((id: FirstStepsSectionId) => {
    if (isMobile || (findPill(id) && isSidebarOpen)) return openPanel(id);
    if (findPill(id)) {
      setOpen(true);
      // The panel waits 250 ms so that the sidebar has time to open around the pill first.
      setTimeout(() => openPanel(id), SIDEBAR_OPENS_WITHIN_MS);
      return;
    }
    // No pill means that another page is showing, or that the pill did not come in time, so the
    // section's page is navigated to.
    openNextSidebar();
    openPanel(id);
    void navigate({ to: FIRST_STEPS_SECTION_NAV_ITEMS[id].to });
  });

  const open = useEffectEvent((id: FirstStepsSectionId) => {
    const state = readFirstStepsState();
    const section = state && getFirstStepsSectionProgress(id, state);
    // Without a loaded state, or with a total of 0, the request is dropped.
    if (!section?.total) return;
    if (!section.isClosed) return show(id);

    sendFirstStepsUpdate({ type: 'reopenSections', sectionIds: [id] });
    const isOnItsPage = isNavPathActive(router.state.location.pathname, FIRST_STEPS_SECTION_NAV_ITEMS[id].to);
    // On the section's own page the pill has yet to return after reopening. Calling `show` right
    // away would find none and navigate needlessly.
    if (isMobile || !isOnItsPage) show(id);
    else whenPillIsThere(id, () => show(id));
  });

  // The effect event sees the latest props and state, so registering once is enough.
  useEffect(() => registerFirstStepsPanelOpener((id) => open(id)), []);
}

const findPill = (id: FirstStepsSectionId) => document.querySelector(`[data-first-steps-pill="${id}"]`);

function whenPillIsThere(id: FirstStepsSectionId, callback: () => void) {
  // Pill and timer both lead to `end`, which stops the other, so the callback runs once. After 500
  // ms it runs even without a pill.
  const stopWatching = watchDocument([], () => findPill(id) && end());
  const timer = setTimeout(end, PILL_COMES_WITHIN_MS);
  function end() {
    stopWatching();
    clearTimeout(timer);
    callback();
  }
}
