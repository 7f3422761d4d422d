/*
 * Shows the learning paths of the legal area named in the route. The area is picked from the
 * grouped list that the other list pages use too, so loading, failure and an unknown id have to be
 * told apart here.
 */
import { AppShellPage } from '@/components/app-shell/app-shell';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { LEARNING_PATHS_CLAIM, summarizeLearningPaths } from '@/lib/learning-paths/learningPathAreas';
import { useLearningPathsByLegalArea } from '@/lib/learning-paths/queries';

import { LearningPathsPageHeader } from './kit/LearningPathsPageHeader';
import { ContinueLearningPathButton } from './overview/ContinueLearningPathButton';
import { LearningPathGrid, LearningPathsEmptyState } from './overview/LearningPathGrid';
import { LearningPathsContent } from './overview/LearningPathsContent';
import { LearningPathsMobileSectionNav } from './sidebar/LearningPathsMobileSectionNav';

export function LearningPathsByLegalAreaPage({ legalFieldId }: { legalFieldId: string }) {
  const { areas, isError, isPending } = useLearningPathsByLegalArea();
  const area = areas.find(({ id }) => id === legalFieldId);
  // "Nicht gefunden" is claimed only once loading has ended without an error. Before that, a
  // missing area may just not have arrived, so the neutral word stands in.
  const title = area?.title ?? (isPending || isError ? 'Rechtsgebiet' : 'Rechtsgebiet nicht gefunden');
  usePageTitleUpdate(area ? `${area.title} · Lernpfade` : 'Lernpfade');

  // An area can be there while progress is still pending or has failed. Its paths are then passed
  // on, but the summary gives way to the general claim.
  return (
    <AppShellPage width="wide">
      <LearningPathsMobileSectionNav />
      <LearningPathsPageHeader
        title={title}
        breadcrumb={[{ label: 'Lernpfade', link: { to: '/learning-paths' } }, { label: title }]}
        description={
          area && !isPending && !isError ? summarizeLearningPaths(area.paths) : LEARNING_PATHS_CLAIM
        }
        action={
          area && <ContinueLearningPathButton paths={area.paths} isProgressKnown={!isPending && !isError} />
        }
      />
      <LearningPathsContent isError={isError} isPending={isPending}>
        {area ? <LearningPathGrid paths={area.paths} /> : <LearningPathsEmptyState />}
      </LearningPathsContent>
    </AppShellPage>
  );
}
