import { type LinkProps, useRouter } from '@tanstack/react-router';
import { FIRST_STEPS_SECTION_IDS } from '@veltrana/shared/guidance/firstSteps';
import { useEffect, useSyncExternalStore } from 'react';

import { usePathname } from '@/hooks/usePathname';
import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import { sendFirstStepsUpdate } from '@/lib/guidance/first-steps/mutations';
import { getVisibleFirstStepsSection } from '@/lib/guidance/first-steps/progress';
import { useFirstStepsStateQuery } from '@/lib/guidance/first-steps/queries';
import { subscribeToDialogChanges } from '@/lib/guidance/visibleDialogs';
import { CONTENT_PAGES } from '@/lib/library/libraryPaths';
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
  const [matchedRoutes] = useRouter().getMatchedRoutes(pathname);
  const isFocusedPage = matchedRoutes.some(({ fullPath }) => FOCUSED_PAGES.has(fullPath));
  if (!state || state.hasDismissedAutoPanel || isPanelOpen || isSupportView || isFocusedPage) return null;

  const sectionId = FIRST_STEPS_SECTION_IDS.find((id) =>
    isNavPathActive(pathname, FIRST_STEPS_SECTION_NAV_ITEMS[id].to),
  );
  const isNew = sectionId && ![...state.autoOpenedSections, ...shownSectionIds].includes(sectionId);
  return isNew && getVisibleFirstStepsSection(sectionId, state) ? sectionId : null;
}

/** Where people read, solve or review. */
const FOCUSED_PAGES: ReadonlySet<unknown> = new Set<LinkProps['to']>([
  ...CONTENT_PAGES,
  '/library/definitionen/$slug',
  '/flashcards/review',
  '/learning-paths/$learningPathId',
]);

const subscribeToNothing = () => () => {};
