import { useState } from 'react';

import { PageError } from '@/components/page/PageError';
import { invalidateQueries } from '@/lib/api/invalidateQueries';

/** Whoever has saved a solution must not think that it is gone. */
export function SolutionsError({ caseId }: { caseId: string }) {
  const [isRetrying, setIsRetrying] = useState(false);

  async function retry() {
    setIsRetrying(true);
    await invalidateQueries.invalidateSubmittedCaseSolutions({ caseId });
    setIsRetrying(false);
  }

  return (
    <PageError
      title="Deine gespeicherte Lösung konnte nicht geladen werden"
      onRetry={() => void retry()}
      isRetrying={isRetrying}
    />
  );
}
