import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import { Info } from 'lucide-react';

import { useUserDetails } from '@/hooks/useUserDetails';
import { useMarkLearningPathsExplanationAsSeen } from '@/lib/learning-paths/mutations';

/** Until somebody has understood what learning paths are. */
export function LearningPathsWelcomeNotice() {
  const { userDetails } = useUserDetails();
  const markAsSeen = useMarkLearningPathsExplanationAsSeen();
  if (userDetails?.hasSeenLearningPathsExplanation !== false) return null;

  return (
    <Alert variant="slate">
      <Info aria-hidden />
      <AlertTitle>Willkommen zu den Veltrana Lernpfaden</AlertTitle>
      <AlertDescription className="max-w-[48rem]">
        <p>
          Mit den Lernpfaden arbeitest du ein Rechtsgebiet strukturiert durch. Jeder Lernpfad besteht aus
          Lektionen; am Ende jeder Lektion prüfen interaktive Testfragen die wichtigsten Inhalte.
        </p>
        <p>
          Abgeschlossene Lernpfade werden in der Übersicht markiert. So siehst du auf einen Blick, wo du schon
          Fortschritte gemacht hast und wo du noch aufholen willst.
        </p>
        <Button
          type="button"
          variant="secondary"
          size="sm"
          className="mt-1"
          loading={markAsSeen.isPending}
          onClick={() => markAsSeen.mutate()}
        >
          Verstanden
        </Button>
      </AlertDescription>
    </Alert>
  );
}
