import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import { Sparkles } from 'lucide-react';

import { useUserDetails } from '@/hooks/useUserDetails';
import { useFirstSemesterFlashcardSets } from '@/lib/dashboard/queries';
import { useMarkFlashcardsExplanationAsSeenMutation } from '@/lib/flashcards/mutations';

/** For those who come here for the first time. */
export function FlashcardsExplanation() {
  const { userDetails } = useUserDetails();
  const { isPending, mutate: markAsSeen } = useMarkFlashcardsExplanationAsSeenMutation();
  if (!userDetails || userDetails.hasSeenFlashcardsExplanation) return null;

  return (
    <Alert variant="slate">
      <Sparkles aria-hidden />
      <AlertTitle>Willkommen bei den Karteikarten</AlertTitle>
      <AlertDescription>
        <p>
          Unsere Kartentypen sind auf Jura zugeschnitten: neben klassischen Fragen auch Lückentexte,
          Streitstände und Prüfungsschemata. Du erstellst Karten hier oder direkt an Fällen und Artikeln, von
          Hand oder mit der KI.
        </p>
        <ReadyMadeCards />
        <Button type="button" variant="secondary" size="sm" loading={isPending} onClick={() => markAsSeen()}>
          Verstanden
        </Button>
      </AlertDescription>
    </Alert>
  );
}

/** Only the first semester is given some. Until that is known, the line keeps its place. */
function ReadyMadeCards() {
  const { data: sets } = useFirstSemesterFlashcardSets();
  if (sets && sets.length > 0) return null;
  return <p className={sets ? undefined : 'invisible'}>Vorgefertigte Karten gibt es zurzeit nicht.</p>;
}
