import { useBlocker } from '@tanstack/react-router';

import { askToConfirm, type Question } from '@/lib/askToConfirm';
import { useIsSupportView } from '@/lib/support-view/supportView.store';

import { useDataLossProtection } from './useDataLossProtection';

/**
 * Asks before a screen with unsaved text is left: by a link, back, a menu command, signing out, closing or reloading.
 * Only another path counts as leaving; search parameters may change.
 *
 * Whoever leaves on purpose, after saving or deleting, passes it with `navigate({ …, ignoreBlocker: true })`.
 *
 * @example
 * useUnsavedChangesGuard(form.formState.isDirty, discardQuestion('Dein Text ist noch nicht gespeichert.'));
 */
export function useUnsavedChangesGuard(hasUnsavedChanges: boolean, question: Question) {
  const isSupportView = useIsSupportView(); // nothing can be saved there
  useDataLossProtection(hasUnsavedChanges);
  useBlocker({
    disabled: !hasUnsavedChanges || isSupportView,
    enableBeforeUnload: false,
    shouldBlockFn: async ({ current, next }) =>
      current.pathname !== next.pathname && !(await askToConfirm(question)),
  });
}
