import { PageError } from '@/components/page/PageError';
import { invalidateQueries } from '@/lib/api/invalidateQueries';

/** Whoever has saved a solution must not think that it is gone. */
export function SolutionsError({ caseId }: { caseId: string }) {
  return (
    <PageError
      title="Deine gespeicherte Lösung konnte nicht geladen werden"
      onRetry={() => invalidateQueries.invalidateSubmittedCaseSolutions({ caseId })}
    />
  );
}
