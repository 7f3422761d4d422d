import { useEffect, useRef, useState } from 'react';

import { useSetCaseProgress } from '@/lib/cases/CaseProgressSource';
import { useSubmitCaseSolution } from '@/lib/cases/mutations';
import { showErrorToast } from '@/lib/errorHandling/toast';
import { useSolutionDraftsStore } from '@/stores/solutionDrafts.store';

/**
 * Somebody's own solution while they write it. What they typed lies in a draft until the platform answers with the
 * very same text as its latest version; until then no failure and no other screen takes it.
 */
export function useOwnSolution(caseId: string, savedText: string) {
  const { dropDraft, keepDraft } = useSolutionDraftsStore.getState();
  const [editor, setEditor] = useState(() => {
    const draft = useSolutionDraftsStore.getState().drafts[caseId];
    return { key: 0, initialText: draft ?? savedText };
  });
  const text = useRef(editor.initialText); // as the editor holds it now
  const lastSavedText = useRef(savedText);
  // Asked anew with each draft. Another window may write on it, and save it: this one goes by what it shows.
  const isChanged = useSolutionDraftsStore(() => isUnsaved(text.current, savedText));
  const { mutateAsync: submit } = useSubmitCaseSolution();
  const { mutateAsync: setProgress } = useSetCaseProgress();
  const [running, setRunning] = useState<'save' | 'hand-in'>();
  /** The solution arrived, but the case doesn't count as solved yet. */
  const [isHalfHandedIn, setIsHalfHandedIn] = useState(false);

  useEffect(() => {
    const draft = useSolutionDraftsStore.getState().drafts[caseId];
    if (draft !== undefined && !isUnsaved(draft, savedText)) dropDraft(caseId);

    // A version that arrives later, perhaps from another device, takes the place of one that was saved, and of no other.
    const isOutdated = text.current === lastSavedText.current && text.current !== savedText;
    lastSavedText.current = savedText;
    if (!isOutdated) return;
    text.current = savedText;
    setEditor(({ key }) => ({ key: key + 1, initialText: savedText }));
  }, [caseId, dropDraft, savedText]);

  function type(html: string) {
    text.current = html;
    if (isUnsaved(html, savedText)) keepDraft(caseId, html);
    else dropDraft(caseId);
  }

  /** Answers whether it arrived. */
  async function store() {
    const solution = text.current;
    if (!isUnsaved(solution, savedText)) return true;
    return submit({ caseId, solution }).then(
      () => true,
      () => false,
    );
  }

  async function save() {
    setRunning('save');
    await store();
    setRunning(undefined);
  }

  async function complete() {
    if (!(await store())) return false;
    try {
      await setProgress({ caseId, progressState: 'completed' });
      return true;
    } catch (error) {
      setIsHalfHandedIn(true);
      showErrorToast(error, { fallbackTitle: 'Fehler beim Einreichen der Lösung' });
      return false;
    }
  }

  /** Answers whether the case is solved now. */
  async function handIn() {
    setRunning('hand-in');
    const isCompleted = await complete();
    setRunning(undefined);
    return isCompleted;
  }

  return {
    editorKey: editor.key,
    initialText: editor.initialText,
    type,
    canSave: isChanged,
    canHandIn: isChanged || isHalfHandedIn,
    running,
    save,
    handIn,
  };
}

function isUnsaved(text: string, savedText: string) {
  return text !== '' && text !== savedText;
}
