import { Button } from '@veltrana/design-system/button';
import { PartyPopper } from 'lucide-react';

import { PageEmpty } from '../../page/PageEmpty';
import { ReviewPageFrame } from '../card/ReviewPageFrame';
import { useEndReview } from '../useLeaveReview';
import { useNewSessionOnNextVisit } from './useNewSession';

export function ReviewCompleted({ pageTitle, praise }: { pageTitle: string; praise: string }) {
  const endReview = useEndReview();
  useNewSessionOnNextVisit();
  return (
    <ReviewPageFrame title={pageTitle}>
      <PageEmpty
        icon={<PartyPopper />}
        tone="clover"
        title="Du hast alle Karten gelernt"
        actions={
          <Button type="button" onClick={() => void endReview()}>
            Zurück zur Übersicht
          </Button>
        }
      >
        {praise}
      </PageEmpty>
    </ReviewPageFrame>
  );
}
