import { isRendered } from '@/utils/isRendered';

import { watchDocument } from './watchDocument';

/** Calls back whenever a dialog may have opened or closed, until the returned function is called. */
export const subscribeToDialogChanges = (onChange: () => void) =>
  watchDocument(['data-state', 'hidden'], onChange);

/** Popovers, coachmarks and sheets are dialogs, too. Menus are not, but would close under somebody's hand. */
export const isAnyDialogVisible = () => isAnyVisible('[role="dialog"], [role="alertdialog"], [role="menu"]');

/** One in which somebody may be writing. */
export const isAnyFormDialogVisible = () =>
  isAnyVisible('[role="dialog"]:has(input, textarea, [contenteditable="true"])');

const isAnyVisible = (selector: string) => [...document.querySelectorAll(selector)].some(isRendered);
