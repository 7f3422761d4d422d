import { getSupportViewGrantId } from '@/lib/support-view/supportView.store';

/**
 * While a screen holds typed text that was not saved, the browser asks before the page goes, and the page does
 * not reload by itself.
 */
export function holdUnsavedChangesGuard(): () => void {
  const hold = {};
  if (holds.size === 0) window.addEventListener('beforeunload', askBeforeLeaving);
  holds.add(hold);

  return () => {
    holds.delete(hold);
    if (holds.size === 0) window.removeEventListener('beforeunload', askBeforeLeaving);
  };
}

export function hasUnsavedChanges() {
  return holds.size > 0;
}

/** For a page that must not stay, whatever it holds. */
export function reloadUnasked() {
  isLeaving = true;
  window.location.reload();
}

const holds = new Set<object>();
let isLeaving = false;

function askBeforeLeaving(event: BeforeUnloadEvent) {
  // Nothing can be saved in a support view, whose end waits for no answer.
  if (!isLeaving && !getSupportViewGrantId()) event.preventDefault();
}
