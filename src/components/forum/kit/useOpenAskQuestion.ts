import type { ForumQuestion } from '@veltrana/shared/forum/records';
import type { SyntheticEvent } from 'react';

import { useActiveForumScope } from '@/lib/forum/scope';
import { type AskQuestionPreset, useAskQuestionDialogActions } from '@/stores/askQuestionDialog.store';

/** For the buttons that ask a question: it starts in the forum that the list shows. */
export function useOpenAskQuestion() {
  const preset = useAskQuestionPreset();
  const { openDialog } = useAskQuestionDialogActions();

  return (event?: SyntheticEvent) => {
    const opener = event?.currentTarget;
    openDialog({ mode: 'create', preset }, opener instanceof HTMLElement ? opener : undefined);
  };
}

/** For authors who want to change a question of theirs. */
export function useOpenEditQuestion() {
  const { openDialog } = useAskQuestionDialogActions();
  return (question: ForumQuestion, opener?: HTMLElement | null) =>
    openDialog({ mode: 'edit', question }, opener);
}

function useAskQuestionPreset(): AskQuestionPreset {
  const scope = useActiveForumScope();
  if (scope?.type === 'university') return { audience: 'university' };
  const legalFieldId = scope?.type === 'legalField' ? scope.legalFieldId : undefined;
  return { audience: 'legal_field', legalFieldId };
}
