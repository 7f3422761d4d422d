/*
 * Closes a section's first steps and offers to undo it. The place for the focus is looked up while
 * the pill or chip is still on the page. Then the panel is dismissed, the update sent, and the
 * focus moved in a later task. The toast's action sends the opposite update and brings the focus
 * back to the section's trigger.
 */
import type { FirstStepsSectionId } from '@veltrana/shared/guidance/firstSteps';

import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import { toast } from '@/lib/errorHandling/toast';
import { sendFirstStepsUpdate } from '@/lib/guidance/first-steps/mutations';
import { dismissFirstStepsAutoPanel } from '@/stores/firstStepsPanel.store';
import { isRendered } from '@/utils/isRendered';

import { FIRST_STEPS_SECTION_NAV_ITEMS } from '../../app-shell/nav/mainNav';
import { findSectionTrigger, focusAppContent, focusForNow, focusWhenThere, moveFocus } from './focus';

/** Takes a section's first steps away, because they are done or not wanted. */
export const useCloseFirstStepsSection = () => closeFirstStepsSection;

export function closeFirstStepsSection(section: FirstStepsSectionId, completed: boolean) {
  const nextFocus = findNextFocus();
  dismissFirstStepsAutoPanel();
  // The callback reads `confirmation`, which is assigned further down, so it must not run before
  // this function has got that far.
  sendFirstStepsUpdate({ type: 'closeSections', sectionIds: [section] }, () => toast.dismiss(confirmation));
  // Waits for the current click handling to end, so that the focus is not moved in the middle of
  // it.
  setTimeout(() => {
    // A heading cannot normally take focus as a link or button can, so it goes through
    // `focusForNow`.
    if (nextFocus?.matches('a, button')) moveFocus(nextFocus);
    else if (nextFocus) focusForNow(nextFocus);
    // Covers both no candidate and one that did not take the focus, such as an element removed in
    // the meantime.
    if (!nextFocus || document.activeElement !== nextFocus) focusAppContent();
  });
  captureAnalyticsEvent('first_steps_section_closed', { completed, section });

  const { title } = FIRST_STEPS_SECTION_NAV_ITEMS[section];
  const confirmation = toast(`Erste Schritte in ${title} ${completed ? 'abgeschlossen' : 'ausgeblendet'}`, {
    action: {
      label: 'Rückgängig',
      onClick: () => {
        sendFirstStepsUpdate({ type: 'reopenSections', sectionIds: [section] });
        // The trigger may not be rendered yet, hence a lookup function and not an element.
        focusWhenThere(() => findSectionTrigger(section));
      },
    },
  });
}

/** The pill or chip is about to go: what stands above or beside it stays. */
function findNextFocus() {
  const sidebar = document.querySelector('[data-first-steps-pill]')?.closest('[data-sidebar="sidebar"]');
  const heading = sidebar?.querySelector<HTMLElement>('[data-sidebar="header"] h2');
  if (heading) return heading;
  const chips = document.querySelector('[data-first-steps-chip]')?.closest('[data-slot="section-chips"]');
  const firstChip = chips?.querySelector<HTMLElement>('[data-slot="section-chips-scroller"] :is(a, button)');
  return firstChip && isRendered(firstChip) ? firstChip : undefined;
}
