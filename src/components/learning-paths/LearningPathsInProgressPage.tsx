/*
 * Lists the learning paths the user has begun, across all legal areas. It flattens the grouped
 * list and filters it by status, then uses the result for the summary, the continue button and the
 * grid. An empty result leads to a notice with a link to all paths.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Clock } from 'lucide-react';

import { AppShellPage } from '@/components/app-shell/app-shell';
import { PageEmpty } from '@/components/page/PageEmpty';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { summarizeLearningPaths } from '@/lib/learning-paths/learningPathAreas';
import { useLearningPathsByLegalArea } from '@/lib/learning-paths/queries';

import { LearningPathsPageHeader } from './kit/LearningPathsPageHeader';
import { ContinueLearningPathButton } from './overview/ContinueLearningPathButton';
import { LearningPathGrid } from './overview/LearningPathGrid';
import { LearningPathsContent } from './overview/LearningPathsContent';
import { LearningPathsMobileSectionNav } from './sidebar/LearningPathsMobileSectionNav';

export function LearningPathsInProgressPage() {
  usePageTitleUpdate('In Bearbeitung · Lernpfade');
  const { areas, isError, isPending } = useLearningPathsByLegalArea();
  // Completed paths drop out as well as those not begun: of three paths with one in progress and
  // one completed, a single one is left. The order of the areas is kept.
  const paths = areas.flatMap((area) => area.paths).filter(({ status }) => status === 'in-progress');

  // While pending or after an error, an empty list does not prove that nothing was begun. The
  // description stays general, and the empty notice is wrapped in `LearningPathsContent`, which is
  // told about both states.
  return (
    <AppShellPage width="wide">
      <LearningPathsMobileSectionNav />
      <LearningPathsPageHeader
        title="In Bearbeitung"
        breadcrumb={[{ label: 'Lernpfade', link: { to: '/learning-paths' } }, { label: 'In Bearbeitung' }]}
        description={
          isPending || isError || paths.length === 0
            ? 'Lernpfade, die du begonnen hast'
            : summarizeLearningPaths(paths)
        }
        action={<ContinueLearningPathButton paths={paths} isProgressKnown={!isPending && !isError} />}
      />
      <LearningPathsContent isError={isError} isPending={isPending}>
        {paths.length > 0 ? (
          <LearningPathGrid paths={paths} />
        ) : (
          <PageEmpty
            icon={<Clock />}
            tone="carmine"
            title="Kein Lernpfad in Bearbeitung"
            actions={
              <Button asChild variant="secondary">
                <Link to="/learning-paths">Alle Lernpfade ansehen</Link>
              </Button>
            }
          >
            Sobald du einen Lernpfad beginnst, findest du ihn hier.
          </PageEmpty>
        )}
      </LearningPathsContent>
    </AppShellPage>
  );
}
