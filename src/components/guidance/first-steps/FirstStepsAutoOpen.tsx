import { FIRST_STEPS_SECTION_IDS } from '@veltrana/shared/guidance/firstSteps';
import { useEffect, useSyncExternalStore } from 'react';

import { usePathname } from '@/hooks/usePathname';
import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import { sendFirstStepsUpdate } from '@/lib/guidance/first-steps/mutations';
import { getVisibleFirstStepsSection } from '@/lib/guidance/first-steps/progress';
import { useFirstStepsStateQuery } from '@/lib/guidance/first-steps/queries';
import { subscribeToDialogChanges } from '@/lib/guidance/visibleDialogs';
import { useIsSupportView } from '@/lib/support-view/supportView.store';
import { deliverAttention, useAttentionGrant } from '@/stores/attentionArbiter.store';
import {
  getFirstStepsPanelActions,
  useFirstStepsPanelStore,
  useOpenFirstStepsSection,
} from '@/stores/firstStepsPanel.store';

import { FIRST_STEPS_SECTION_NAV_ITEMS, isNavPathActive } from '../../app-shell/nav/mainNav';
import { findSectionTrigger } from './focus';

/** Opens the panel the first time somebody comes to a section, once nothing else needs them. */
export function FirstStepsAutoOpen() {
  const candidate = useCandidate();
  const isTriggerVisible = useSyncExternalStore(
    candidate ? subscribeToDialogChanges : subscribeToNothing,
    () => Boolean(candidate && findSectionTrigger(candidate)),
  );
  const isGranted = useAttentionGrant('first-steps-panel', isTriggerVisible, candidate);

  useEffect(() => {
    if (!isGranted || !candidate || !deliverAttention('first-steps-panel')) return;
    getFirstStepsPanelActions().openPanel(candidate);
    sendFirstStepsUpdate({ type: 'markPanelAutoOpened', sectionId: candidate });
    captureAnalyticsEvent('first_steps_panel_auto_opened', { section: candidate });
  }, [candidate, isGranted]);

  return null;
}

/** The section that has yet to introduce itself on this page. */
function useCandidate() {
  const pathname = usePathname();
  const { data: state } = useFirstStepsStateQuery();
  const isPanelOpen = useOpenFirstStepsSection() !== null;
  const shownSectionIds = useFirstStepsPanelStore((panel) => panel.shownSectionIds);
  const isSupportView = useIsSupportView();
  if (!state || state.hasDismissedAutoPanel || isPanelOpen || isSupportView || isFocusedPage(pathname))
    return null;

  const sectionId = FIRST_STEPS_SECTION_IDS.find((id) =>
    isNavPathActive(pathname, FIRST_STEPS_SECTION_NAV_ITEMS[id].to),
  );
  const isNew = sectionId && ![...state.autoOpenedSections, ...shownSectionIds].includes(sectionId);
  return isNew && getVisibleFirstStepsSection(sectionId, state) ? sectionId : null;
}

const FOCUSED_PAGES = [
  /^\/library\/(cases|dictionary|urteile|definitionen)\/[^/]+$/,
  /^\/flashcards\/review(\/|$)/,
  /^\/learning-paths\/(?!in-bearbeitung$|rechtsgebiet\.)[^/]+$/,
];

/** Where people read, solve or review. */
export function isFocusedPage(pathname: string) {
  const path = pathname.replace(/(?<=.)\/+$/, '');
  return FOCUSED_PAGES.some((pattern) => pattern.test(path));
}

const subscribeToNothing = () => () => {};
