import type { SyntheticEvent } from 'react';

import { useActiveForumScope } from '@/lib/forum/scope';
import { type AskQuestionPreset, useAskQuestionDialogStore } from '@/stores/askQuestionDialog.store';

/** For the buttons that ask a question: it starts in the forum that the list shows. */
export function useOpenAskQuestion() {
  const preset = useAskQuestionPreset();
  const { openDialog } = useAskQuestionDialogStore((state) => state.actions);

  return (event?: SyntheticEvent) => {
    const opener = event?.currentTarget;
    openDialog({ mode: 'create', preset }, opener instanceof HTMLElement ? opener : undefined);
  };
}

function useAskQuestionPreset(): AskQuestionPreset {
  const scope = useActiveForumScope();
  if (scope?.type === 'university') return { audience: 'university' };
  const legalFieldId = scope?.type === 'legalField' ? scope.legalFieldId : undefined;
  return { audience: 'legal_field', legalFieldId };
}
