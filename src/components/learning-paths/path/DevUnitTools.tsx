import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { useState } from 'react';

import { invalidateQueries } from '@/lib/api/invalidateQueries';
import { useSetCaseProgress } from '@/lib/cases/CaseProgressSource';
import { useSetRecentRulingCaseProgress } from '@/lib/cases/mutations';
import { useInsertLearningPathUnitCompletion } from '@/lib/learning-paths/mutations';
import type { LearningPathPageUnit } from '@/lib/learning-paths/pageProgress';
import type { ContentPieceWithProgress } from '@/lib/learning-paths/unitProgress';
import { useSetArticleHasReadMutation } from '@/lib/library/mutations';

type DevUnitToolsProps = { unit: LearningPathPageUnit; learningPathId: string; isContentOpen: boolean };

/** For whoever works on the program and wants to see the end of a lesson. */
export function DevUnitTools({ unit, learningPathId, isContentOpen }: DevUnitToolsProps) {
  const setCaseProgress = useSetCaseProgress();
  const setRulingProgress = useSetRecentRulingCaseProgress();
  const setArticleHasRead = useSetArticleHasReadMutation();
  const completeTest = useInsertLearningPathUnitCompletion();
  const [busyWith, setBusyWith] = useState<'contents' | 'tests' | null>(null);

  const openPieces = isContentOpen
    ? unit.contentPieces.filter(({ id, progressState }) => id && progressState !== 'completed')
    : [];
  const testIds =
    unit.testProgressState === 'completed' ? [] : unit.caseLearningTests.flatMap(({ id }) => id || []);
  if (openPieces.length === 0 && testIds.length === 0) return null;

  function complete({ __typename, id }: ContentPieceWithProgress) {
    const contentId = id ?? '';
    switch (__typename) {
      case 'Case':
        return setCaseProgress.mutateAsync({ caseId: contentId, progressState: 'completed' });
      case 'RecentRulingCase':
        return setRulingProgress.mutateAsync({ recentRulingCaseId: contentId, progressState: 'completed' });
      default:
        __typename satisfies 'Article';
        return setArticleHasRead.mutateAsync({ articleId: contentId, hasRead: true });
    }
  }

  async function run(task: typeof busyWith, writes: readonly Promise<unknown>[]) {
    setBusyWith(task);
    await Promise.allSettled(writes);
    await invalidateQueries.invalidateCasesProgress();
    await invalidateQueries.invalidateReadArticles();
    await invalidateQueries.invalidateAllLearningPathsProgressForOverview();
    setBusyWith(null);
  }

  return (
    <li className="flex flex-wrap items-center gap-2 px-4 py-3">
      <Badge>Dev</Badge>
      {openPieces.length > 0 && (
        <Button
          type="button"
          variant="ghost"
          size="sm"
          loading={busyWith === 'contents'}
          onClick={() => void run('contents', openPieces.map(complete))}
        >
          Inhalte erledigen
        </Button>
      )}
      {testIds.length > 0 && (
        <Button
          type="button"
          variant="ghost"
          size="sm"
          loading={busyWith === 'tests'}
          onClick={() =>
            void run(
              'tests',
              testIds.map((learningPathUnitTestId) =>
                completeTest.mutateAsync({ learningPathId, learningPathUnitTestId }),
              ),
            )
          }
        >
          Test überspringen
        </Button>
      )}
    </li>
  );
}
