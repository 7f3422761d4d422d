import { isRendered } from '@/utils/isRendered';

import { isEditableElement } from './attention';
import { watchDocument } from './watchDocument';

/** Calls back whenever a dialog may have opened or closed, until the returned function is called. */
export const subscribeToDialogChanges = (onChange: () => void) =>
  watchDocument(['data-state', 'hidden'], onChange);

/** Popovers, coachmarks and sheets are dialogs, too. Menus are not, but would close under somebody's hand. */
export const isAnyDialogVisible = () =>
  [...document.querySelectorAll('[role="dialog"], [role="alertdialog"], [role="menu"]')].some(isRendered);

/** One in which somebody may be writing. */
export const isAnyFormDialogVisible = () =>
  [...document.querySelectorAll('[role="dialog"] :is(input, textarea, [contenteditable="true"])')].some(
    (field) => isEditableElement(field) && isRendered(field),
  );
