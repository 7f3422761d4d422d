import { useQuery } from '@tanstack/react-query';
import { Button } from '@veltrana/design-system/button';
import { focusIfFree } from '@veltrana/design-system/focus-return';
import { Spinner } from '@veltrana/design-system/spinner';
import type { SubmittedCaseSolution } from '@veltrana/shared/cases/progress';
import { LLM_FEEDBACK_MIN_CHARACTERS } from '@veltrana/shared/cases/proofreading';
import { solutionPlainText } from '@veltrana/shared/cases/solutionPlainText';
import { FileText } from 'lucide-react';
import { useEffect, useMemo, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import { PageEmpty } from '@/components/page/PageEmpty';
import { PageError } from '@/components/page/PageError';
import { PageLoading } from '@/components/page/PageLoading';
import { invalidateQueries } from '@/lib/api/invalidateQueries';
import { isMissing, retryOf } from '@/lib/api/loadable';
import { useStartLlmFeedback } from '@/lib/cases/mutations';
import { casesQueries } from '@/lib/cases/queries';

import { LlmFeedbackView } from './LlmFeedbackView';

type LlmFeedbackPanelProps = { caseId: string; version: SubmittedCaseSolution | undefined };

/** The proofreader, who reads one version at a time. */
export function LlmFeedbackPanel({ caseId, version }: LlmFeedbackPanelProps) {
  if (!version) {
    return (
      <PageEmpty compact icon={<FileText />} title="Keine Lösung abgegeben">
        Der KI-Lektor bewertet nur eine eigene Lösung.
      </PageEmpty>
    );
  }
  return <Proofreader caseId={caseId} version={version} />;
}

function Proofreader({ caseId, version }: { caseId: string; version: SubmittedCaseSolution }) {
  const panel = useRef<HTMLDivElement>(null);
  const proofreader = useProofreader(caseId, version.id);

  async function start() {
    const isStarted = await proofreader.start();
    // The button is gone, and whoever pressed it waits here.
    if (isStarted && panel.current) focusIfFree(panel.current);
  }

  return (
    <div ref={panel} role="group" aria-label="Bewertung" tabIndex={-1} className="outline-none">
      <ProofreaderProgress {...proofreader} solution={version.solution} onStart={() => void start()} />
    </div>
  );
}

type ProofreaderProgressProps = Omit<ReturnType<typeof useProofreader>, 'start'> & {
  solution: string;
  onStart: () => void;
};

function ProofreaderProgress({
  assessment,
  state,
  retry,
  isStarting,
  solution,
  onStart,
}: ProofreaderProgressProps) {
  if (assessment) return <LlmFeedbackView feedback={assessment} />;
  switch (state) {
    case 'loading':
      return <PageLoading label="Bewertung wird geladen" />;
    case 'missing':
      return <PageError title="Die Bewertung konnte nicht geladen werden" {...retry} />;
    case 'processing':
      return (
        <div role="status" aria-busy className="flex flex-col items-center gap-2 py-12 text-center">
          <Spinner aria-hidden className="mb-2 size-6" />
          <p className="font-medium">KI-Bewertung wird erstellt...</p>
          <p className="text-muted-foreground text-sm">Dies kann etwas Zeit in Anspruch nehmen.</p>
        </div>
      );
    case 'failed':
      return (
        <div className="flex flex-col items-start gap-3">
          <p role="alert" className="text-destructive">
            Fehler bei der Bewertungserstellung
          </p>
          <Button type="button" variant="secondary" size="sm" loading={isStarting} onClick={onStart}>
            Erneut versuchen
          </Button>
        </div>
      );
    case 'idle':
      return <Invitation solution={solution} isStarting={isStarting} onStart={onStart} />;
  }
}

/** What the proofreader has said about a version, or how far they are. */
function useProofreader(caseId: string, solutionId: string) {
  const [started, setStarted] = useState<{ feedbackId: string; solutionId: string }>();
  const { isPending: isStarting, mutateAsync } = useStartLlmFeedback();
  const proofreadings = useQuery(casesQueries.proofreadings(caseId));
  const ofVersion = (proofreadings.data ?? []).filter((record) => record.solutionId === solutionId);
  // One that failed may stand before or after one that arrived.
  const assessment = ofVersion.find(({ llmResponse }) => llmResponse !== null);
  const startedId = started?.solutionId === solutionId ? started.feedbackId : undefined;
  const trackedId = assessment ? undefined : (startedId ?? ofVersion[0]?.id);

  const progress = useQuery(casesQueries.proofreadingStatus(trackedId));
  const status = trackedId && progress.data?.status;
  const missing = [proofreadings, progress].find(isMissing);
  useEffect(() => {
    if (status === 'completed') void invalidateQueries.invalidateAllCaseSolutionLlmFeedbacks();
  }, [status]);

  function stateOf() {
    // An assessment that is there must not be asked for again.
    if (missing) return 'missing';
    if (!proofreadings.data) return 'loading';
    if (!trackedId) return 'idle';
    return status === 'failed' ? 'failed' : 'processing';
  }

  return {
    assessment,
    state: stateOf(),
    retry: retryOf(missing ?? proofreadings),
    isStarting,
    /** Answers whether the proofreader reads now. */
    async start() {
      try {
        const { feedbackId } = await mutateAsync({ caseId, solutionId });
        flushSync(() => setStarted({ feedbackId, solutionId }));
        return true;
      } catch {
        return false; // a toast has said so
      }
    },
  } as const;
}

type InvitationProps = { solution: string; isStarting: boolean; onStart: () => void };

function Invitation({ solution, isStarting, onStart }: InvitationProps) {
  const length = useMemo(() => solutionPlainText(solution).length, [solution]);
  const isTooShort = length < LLM_FEEDBACK_MIN_CHARACTERS;
  return (
    <div className="flex max-w-[36rem] flex-col items-start gap-3">
      <h2 className="type-section-title">Bewertung durch den Veltrana KI-Lektor</h2>
      <p>Der Veltrana KI-Lektor analysiert deine Lösung und gibt dir Feedback zu deiner Lösung.</p>
      <p className="text-muted-foreground text-sm">
        Hinweis: Die Bewertungen werden immer für die jeweilige Version deiner Lösung erstellt.
      </p>
      <Button type="button" disabled={isTooShort} loading={isStarting} onClick={onStart}>
        Bewertung anfordern
      </Button>
      {isTooShort && (
        <p className="text-muted-foreground text-sm">
          Dein Gutachten muss mindestens {LLM_FEEDBACK_MIN_CHARACTERS} Zeichen lang sein, damit der KI-Lektor
          es sinnvoll bewerten kann (aktuell: {length}).
        </p>
      )}
    </div>
  );
}
