import { useBlocker } from '@tanstack/react-router';
import { useRef } from 'react';

import { askToConfirm, type Question } from '@/lib/askToConfirm';
import { useIsSupportView } from '@/lib/support-view/supportView.store';

import { useDataLossProtection } from './useDataLossProtection';

/**
 * Asks before a screen with unsaved text is left: by a link, back, a menu command, signing out, closing or reloading.
 * Only another path counts as leaving; search parameters may change. Whoever leaves all the same throws the text away.
 *
 * Whoever leaves on purpose, after saving or deleting, passes it with `navigate({ …, ignoreBlocker: true })`.
 *
 * @example
 * const question = discardQuestion('Dein Text ist noch nicht gespeichert.');
 * useUnsavedChangesGuard(form.isUnsaved, question, form.discard);
 */
export function useUnsavedChangesGuard(hasUnsavedChanges: boolean, question: Question, discard?: () => void) {
  const isSupportView = useIsSupportView(); // nothing can be saved there
  const lastStep = useRef<object>(undefined); // through the browser's history
  useDataLossProtection(hasUnsavedChanges);
  useBlocker({
    disabled: !hasUnsavedChanges || isSupportView,
    enableBeforeUnload: false,
    async shouldBlockFn({ action, current, next }) {
      const step = action === 'PUSH' || action === 'REPLACE' ? undefined : (lastStep.current = {});
      if (current.pathname === next.pathname) return false;
      const isLeaving = await askToConfirm(question);
      // Whoever pressed back once more meanwhile was asked again. That answer counts for all the way they went.
      if (step && step !== lastStep.current) return new Promise<never>(() => {});
      if (!isLeaving) return true;
      discard?.();
      return false;
    },
  });
}
