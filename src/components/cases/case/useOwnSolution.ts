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
  const editor = useEditorStart(caseId, savedText);
  /** Another window may write on the same draft, and save it: this one goes by what it shows. */
  const typed = useRef<string>(undefined);
  const isChanged = useSolutionDraftsStore(({ drafts }) =>
    isUnsaved(typed.current ?? drafts[caseId], savedText),
  );
  const { mutateAsync: submit } = useSubmitCaseSolution();
  const { mutateAsync: setProgress } = useSetCaseProgress();
  const [running, setRunning] = useState<'save' | 'hand-in'>();
  /** The solution arrived, but the case doesn't count as solved yet. */
  const [isHalfHandedIn, setIsHalfHandedIn] = useState(false);

  useEffect(() => {
    const draft = useSolutionDraftsStore.getState().drafts[caseId];
    if (draft !== undefined && !isUnsaved(draft, savedText)) dropDraft(caseId);
  }, [caseId, dropDraft, savedText]);

  function type(html: string) {
    typed.current = html;
    editor.touch();
    if (isUnsaved(html, savedText)) keepDraft(caseId, html);
    else dropDraft(caseId);
  }

  /** Answers whether it arrived. */
  async function store() {
    const solution = typed.current ?? useSolutionDraftsStore.getState().drafts[caseId];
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
    initialText: editor.text,
    type,
    canSave: isChanged,
    canHandIn: isChanged || isHalfHandedIn,
    running,
    save,
    handIn,
  };
}

function isUnsaved(text: string | undefined, savedText: string): text is string {
  return text !== undefined && text !== '' && text !== savedText;
}

/** What the editor opens with: the draft, or else the latest version, also one that arrives before anybody types. */
function useEditorStart(caseId: string, savedText: string) {
  const [draft] = useState(() => useSolutionDraftsStore.getState().drafts[caseId]);
  const [isTouched, setIsTouched] = useState(draft !== undefined);
  const [start, setStart] = useState({ key: 0, text: draft ?? savedText });
  if (!isTouched && start.text !== savedText) setStart({ key: start.key + 1, text: savedText });
  return { ...start, touch: () => setIsTouched(true) };
}
