/*
 * Chooses what the dashboard shows about learning paths. Data for the first semester hands
 * everything over to its own section, together with the webinars; otherwise the user's paths
 * appear in a grid, with a skeleton, an error or an invitation in their place when there are none
 * to show. Loading is left to the caller, who passes in the results and a single retry callback.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { Route } from 'lucide-react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { ContentEmptyCard } from '@/components/content/ContentEmptyCard';
import { ContentSectionHeader } from '@/components/content/ContentSectionHeader';
import { PageError } from '@/components/page/PageError';
import type { DashboardLearningPaths } from '@/lib/dashboard/learningPaths';
import type { ActiveWebinars } from '@/lib/dashboard/webinars';

import { FirstSemesterSection } from '../first-semester/FirstSemesterSection';
import { DashboardLearningPathCard } from './DashboardLearningPathCard';
import { LearningPathCardSkeleton, LearningPathsGrid } from './LearningPathsGrid';

/**
 * The one retry callback serves both branches: for the webinars in the first semester and for the
 * paths otherwise. It has to cover whichever of them failed.
 */
type DashboardLearningPathsSectionProps = {
  learningPaths: DashboardLearningPaths;
  webinars: ActiveWebinars;
  onRetry: () => void;
};

/** The paths that somebody is on; in the first semester, all that belongs to it. */
export function DashboardLearningPathsSection({
  learningPaths: { ersti, isError, isPending, paths },
  webinars,
  onRetry,
}: DashboardLearningPathsSectionProps) {
  // Tested before the pending and error flags, so first-semester data is shown whatever those say.
  // The webinars are used in this branch only.
  if (ersti)
    return <FirstSemesterSection firstSemester={ersti} webinars={webinars} onRetryWebinars={onRetry} />;

  // The order of the cases matters: an error is tested before the empty list, or a failed load
  // without paths would read as if no path had been begun. The header link is held back while
  // loading and for an empty list, where the card below carries the same link itself.
  return (
    <section aria-labelledby="dashboard-lernpfade" className="flex flex-col gap-4">
      <ContentSectionHeader
        id="dashboard-lernpfade"
        title="Deine Lernpfade"
        aside={
          !isPending &&
          paths.length > 0 && (
            <Button asChild variant="link" size="sm">
              <Link to="/learning-paths">Alle Lernpfade</Link>
            </Button>
          )
        }
      />
      {isPending ? (
        <LearningPathsGrid {...loadingRegion('Lernpfade werden geladen')}>
          {skeletonKeys(4).map((key) => (
            <LearningPathCardSkeleton key={key} />
          ))}
        </LearningPathsGrid>
      ) : isError ? (
        <PageError title="Deine Lernpfade konnten nicht geladen werden" onRetry={onRetry} />
      ) : paths.length === 0 ? (
        <ContentEmptyCard
          icon={Route}
          title="Noch kein Lernpfad begonnen"
          description="Lernpfade führen dich Lektion für Lektion durch ein Rechtsgebiet."
          action={{ label: 'Lernpfade ansehen', link: { to: '/learning-paths' } }}
        />
      ) : (
        <LearningPathsGrid>
          {paths.map((path) => (
            <DashboardLearningPathCard key={path.id} path={path} />
          ))}
        </LearningPathsGrid>
      )}
    </section>
  );
}
