/*
 * Shows the card that ends the guided part of a case or a ruling. The case's card leaves the work
 * to useSolveCase and only mirrors its pending state. The ruling's card sends a 'completed' entry
 * itself, but takes its own look from the isCompleted prop and from the mutations in flight,
 * whoever sent them. Once the ruling is done, its button gives way to a link back to the learning
 * path, if there is one.
 */
import { useIsMutating } from '@tanstack/react-query';
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@veltrana/design-system/card';
import type { RulingProgressEntry } from '@veltrana/shared/cases/progress';
import { ArrowLeft, Check, PenLine } from 'lucide-react';

import { api } from '@/lib/api';
import { insistOnProgress } from '@/lib/cases/insistOnProgress';
import { useSetRecentRulingCaseProgress } from '@/lib/cases/mutations';
import type { CaseFlow } from '@/lib/cases/useCaseFlow';
import { useSolveCase } from '@/lib/cases/useSolveCase';
import { type ReferringLearningPath, referringLessonLink } from '@/lib/learning-paths/contentPieces';

type CaseClosingCardProps = {
  caseId: string;
  flow: CaseFlow;
  /** The flow has moved on to the own solution. */
  onStepChange?: () => void;
};

/** All games are solved: now the case is written. */
export function CaseClosingCard({ caseId, flow, onStepChange }: CaseClosingCardProps) {
  const { isPending, solveCase } = useSolveCase({ caseId, flow, onStepChange });

  return (
    <Card size="sm" className="print:hidden">
      <CardHeader>
        <CardTitle className="[&>svg]:text-icon flex items-center gap-2 [&>svg]:size-5">
          <PenLine aria-hidden />
          Lösung verfassen
        </CardTitle>
        <CardDescription>Sehr gut. Du hast die Schwerpunkte des Sachverhaltes erarbeitet.</CardDescription>
      </CardHeader>
      <CardContent>
        <Button type="button" loading={isPending} onClick={() => void solveCase()}>
          Jetzt starten!
        </Button>
      </CardContent>
    </Card>
  );
}

type RulingClosingCardProps = {
  recentRulingCaseId: string;
  isCompleted: boolean;
  /**
   * Without it, a completed ruling's card ends after its header.
   */
  referringLearningPath?: ReferringLearningPath;
};

export function RulingClosingCard({
  recentRulingCaseId,
  isCompleted,
  referringLearningPath,
}: RulingClosingCardProps) {
  // Only mutate is taken from here: this hook's own pending state would miss a completion sent by
  // another component, so the mutations are counted by their key below.
  const { mutate: setProgress } = useSetRecentRulingCaseProgress(insistOnProgress);
  // The last game completes it, too. Nobody has to see how that is stored.
  const isBeingCompleted =
    useIsMutating({
      mutationKey: api.recentRulingCaseProgress.setProgressState.mutationKey(),
      // The key covers every ruling and every progress state, so the variables have to decide: an
      // entry with 'completing-tests', or one for another ruling, doesn't count.
      predicate({ state }) {
        // The mutation cache doesn't know the type of its variables; the cast holds as long as
        // mutations under this key send such entries.
        const sent = state.variables as RulingProgressEntry;
        return sent.progressState === 'completed' && sent.recentRulingCaseId === recentRulingCaseId;
      },
    }) > 0;
  // The count falls back to zero once the mutation settles. From then on isCompleted alone
  // decides, so after a failed request the button is back.
  const isDone = isCompleted || isBeingCompleted;

  return (
    <Card size="sm" className="print:hidden">
      <CardHeader>
        <CardTitle>{isDone ? 'Entscheidung abgeschlossen' : 'Entscheidung abschließen'}</CardTitle>
        <CardDescription>
          {isDone
            ? 'Du hast die Entscheidung bearbeitet.'
            : 'Du hast die Entscheidung bis zum Ende bearbeitet. Markiere sie als abgeschlossen.'}
        </CardDescription>
      </CardHeader>
      {!isDone && (
        <CardContent>
          <Button
            type="button"
            onClick={() => setProgress({ progressState: 'completed', recentRulingCaseId })}
          >
            <Check />
            Entscheidung abschließen
          </Button>
        </CardContent>
      )}
      {isDone && referringLearningPath && (
        <CardContent className="@container">
          <Button asChild className="w-full @min-[26rem]:w-auto">
            <Link {...referringLessonLink(referringLearningPath)}>
              <ArrowLeft />
              Zurück zum Lernpfad
            </Link>
          </Button>
        </CardContent>
      )}
    </Card>
  );
}
