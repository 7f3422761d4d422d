import { useNavigate } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { PartyPopper } from 'lucide-react';

import { useInvalidateFlashcards } from '@/lib/flashcards/mutations';

import { PageEmpty } from '../../page/PageEmpty';
import { ReviewPageFrame } from '../card/ReviewPageFrame';

export function ReviewCompleted({ pageTitle, praise }: { pageTitle: string; praise: string }) {
  const { invalidateFlashcards } = useInvalidateFlashcards();
  const navigate = useNavigate();

  async function goToOverview() {
    await navigate({ to: '/flashcards' });
    await invalidateFlashcards();
  }

  return (
    <ReviewPageFrame title={pageTitle}>
      <PageEmpty
        icon={<PartyPopper />}
        tone="clover"
        title="Du hast alle Karten gelernt"
        actions={
          <Button type="button" onClick={() => void goToOverview()}>
            Zurück zur Übersicht
          </Button>
        }
      >
        {praise}
      </PageEmpty>
    </ReviewPageFrame>
  );
}
