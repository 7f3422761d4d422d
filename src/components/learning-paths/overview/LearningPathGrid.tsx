import { Link } from '@tanstack/react-router';
import {
  Card,
  CardContent,
  CardDescription,
  CardFooter,
  CardLink,
  CardTitle,
} from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { Route } from 'lucide-react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { LessonsProgress } from '@/components/content/LessonsProgress';
import { PageEmpty } from '@/components/page/PageEmpty';
import { PageError } from '@/components/page/PageError';
import type { LearningPathCardData } from '@/lib/learning-paths/learningPathAreas';

import { LearningPathStatusBadge } from '../kit/statusBadges';

const GRID_CLASS =
  'grid gap-4 @page-sm/page:grid-cols-2 @page-xl/page:grid-cols-3 @page-2xl/page:grid-cols-4';

export function LearningPathGrid({ paths }: { paths: readonly LearningPathCardData[] }) {
  return (
    <div className={GRID_CLASS}>
      {paths.map((path) => (
        <LearningPathCard key={path.id} path={path} />
      ))}
    </div>
  );
}

function LearningPathCard({ path }: { path: LearningPathCardData }) {
  const { comingSoon, description, id, status, title } = path;
  return (
    <Card size="sm" announced={comingSoon}>
      <CardContent className="flex items-start justify-between gap-3">
        <IconChip tone={comingSoon ? 'neutral' : 'carmine'}>
          <Route />
        </IconChip>
        <LearningPathStatusBadge status={comingSoon ? 'coming-soon' : status} />
      </CardContent>
      <CardContent className="flex flex-col gap-1">
        <CardTitle className="hyphens-auto">
          {comingSoon ? (
            title
          ) : (
            <CardLink asChild>
              <Link to="/learning-paths/$learningPathId" params={{ learningPathId: id }}>
                {title}
              </Link>
            </CardLink>
          )}
        </CardTitle>
        {description && <CardDescription className="line-clamp-2">{description}</CardDescription>}
      </CardContent>
      {!comingSoon && <LessonsProgress path={path} />}
    </Card>
  );
}

export function LearningPathGridSkeleton({ count = 4 }: { count?: number }) {
  return (
    <div {...loadingRegion('Lernpfade werden geladen')} className={GRID_CLASS}>
      {skeletonKeys(count).map((key) => (
        <Card key={key} size="sm" aria-hidden>
          <CardContent>
            <Skeleton className="size-10 rounded-lg" />
          </CardContent>
          <CardContent className="flex flex-col gap-3 py-1">
            <Skeleton className="h-4 w-2/3" />
            <Skeleton className="h-3 w-full" />
          </CardContent>
          <CardFooter className="mt-auto flex-col items-stretch gap-3">
            <Skeleton className="h-1 w-full" />
            <Skeleton className="h-3 w-28" />
          </CardFooter>
        </Card>
      ))}
    </div>
  );
}

export function LearningPathsLoadError({ onRetry }: { onRetry: () => void }) {
  return <PageError title="Lernpfade konnten nicht geladen werden" onRetry={onRetry} />;
}

export function LearningPathsEmptyState() {
  return (
    <PageEmpty icon={<Route />} tone="carmine" title="Noch keine Lernpfade">
      Hier erscheinen die Lernpfade, sobald sie verfügbar sind.
    </PageEmpty>
  );
}
