import { isRendered } from '@/utils/isRendered';

const OPEN_DIALOGS = ':is([role="dialog"], [role="alertdialog"]):not([data-state="closed"])';

/** Dialogs and sheets, but not popovers, which have the same role and let the page go on. */
export function isModalDialogOpen() {
  return [...document.querySelectorAll(OPEN_DIALOGS)].some(
    (dialog) => isRendered(dialog) && !dialog.closest('[data-radix-popper-content-wrapper]'),
  );
}
