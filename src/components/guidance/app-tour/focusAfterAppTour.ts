import { isAppTourHomePath } from '@/lib/guidance/appTour';
import { useAppTourStore } from '@/stores/appTour.store';

import { focusAppContent } from '../first-steps/focus';

/** When a step goes, the next one takes the focus. After the last one people go on with the page. */
export function focusAfterAppTour(event: Event) {
  event.preventDefault();
  const isOver = useAppTourStore.getState().stepIndex === null;
  if (isOver && isAppTourHomePath(window.location.pathname)) focusAppContent();
}
