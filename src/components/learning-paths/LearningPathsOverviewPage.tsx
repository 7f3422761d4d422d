/*
 * Shows all learning paths, grouped in one section per legal area. The same grouped list serves
 * twice: flattened for the completed lessons summary and the continue button, and as it is for the
 * sections. Loading and failure are passed to the content wrapper, while header and welcome notice
 * are rendered regardless.
 */
import { Link } from '@tanstack/react-router';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';

import { AppShellPage } from '@/components/app-shell/app-shell';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import {
  formatLessonsCompletedSummary,
  type LearningPathArea,
  LEARNING_PATHS_CLAIM,
  pluralizeCount,
} from '@/lib/learning-paths/learningPathAreas';
import { useLearningPathsByLegalArea } from '@/lib/learning-paths/queries';

import { LearningPathsPageHeader } from './kit/LearningPathsPageHeader';
import { ContinueLearningPathButton } from './overview/ContinueLearningPathButton';
import { LearningPathGrid, LearningPathsEmptyState } from './overview/LearningPathGrid';
import { LearningPathsContent } from './overview/LearningPathsContent';
import { LearningPathsWelcomeNotice } from './overview/LearningPathsWelcomeNotice';
import { LearningPathsMobileSectionNav } from './sidebar/LearningPathsMobileSectionNav';

export function LearningPathsOverviewPage() {
  usePageTitleUpdate('Lernpfade');
  const { areas, isError, isPending } = useLearningPathsByLegalArea();
  // The header looks at all paths together, so the grouping is removed here.
  const paths = areas.flatMap((area) => area.paths);

  // The summary of completed lessons is added only when loading has ended without an error, since
  // it would otherwise present incomplete figures as the user's progress.
  return (
    <AppShellPage width="wide">
      <LearningPathsMobileSectionNav />
      <LearningPathsPageHeader
        title="Lernpfade"
        description={
          isPending || isError
            ? LEARNING_PATHS_CLAIM
            : `${LEARNING_PATHS_CLAIM} · ${formatLessonsCompletedSummary(paths)}`
        }
        action={<ContinueLearningPathButton paths={paths} isProgressKnown={!isPending && !isError} />}
      />
      <LearningPathsWelcomeNotice />
      <LearningPathsContent isError={isError} isPending={isPending} skeletonCount={8}>
        {areas.length > 0 ? (
          areas.map((area) => <LearningPathAreaSection key={area.id} area={area} />)
        ) : (
          <LearningPathsEmptyState />
        )}
      </LearningPathsContent>
    </AppShellPage>
  );
}

/**
 * Renders one area as a labelled section whose heading links to the area's own page. The count
 * covers the paths shown in the grid below.
 */
function LearningPathAreaSection({ area: { id, paths, title } }: { area: LearningPathArea }) {
  // The id ties the section to its heading for screen readers. It includes the area's id because
  // several sections stand on one page, and ids must be unique there.
  const headingId = `rechtsgebiet-${id}`;
  return (
    <section aria-labelledby={headingId}>
      <SectionHeading
        id={headingId}
        title={
          <Link
            to="/learning-paths/rechtsgebiet/$legalFieldId"
            params={{ legalFieldId: id }}
            className="title-link"
          >
            {title}
          </Link>
        }
        count={pluralizeCount(paths.length, 'Lernpfad', 'Lernpfade')}
      />
      <LearningPathGrid paths={paths} />
    </section>
  );
}
