/*
 * Shows one learning path as a card with its status badge, a linked title and the progress of its
 * lessons. The path object is passed on whole to the badge and the progress, and the badge derives
 * the status from the unit counts.
 */
import { Link } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import { Card, CardContent, CardLink, CardTitle } from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { Route } from 'lucide-react';

import { LessonsProgress } from '@/components/content/LessonsProgress';
import type { DashboardLearningPath } from '@/lib/dashboard/learningPaths';
import { PROGRESS_STATUS_BADGES } from '@/lib/library/kinds';

export function DashboardLearningPathCard({ path }: { path: DashboardLearningPath }) {
  const { id, title } = path;
  return (
    <Card size="sm">
      <CardContent className="flex items-start justify-between gap-3">
        <IconChip tone="carmine">
          <Route />
        </IconChip>
        <PathStatusBadge path={path} />
      </CardContent>
      <CardContent>
        <CardTitle className="wrap-break-word hyphens-auto">
          <CardLink asChild>
            <Link to="/learning-paths/$learningPathId" params={{ learningPathId: id }}>
              {title}
            </Link>
          </CardLink>
        </CardTitle>
      </CardContent>
      <LessonsProgress path={path} />
    </Card>
  );
}

/** Whoever finds a path here has begun it. */
function PathStatusBadge({ path: { completedUnitsCount, unitsCount } }: { path: DashboardLearningPath }) {
  // The check for zero keeps a path without units from counting as done, since 0 of 0 would be
  // equal too. 5 of 5 units gives completed, 4 of 5 in-progress.
  const isDone = unitsCount > 0 && completedUnitsCount === unitsCount;
  // Icon, label and colour come from one shared entry. A path with no completed units also gets
  // in-progress, as there is no third case here.
  const { icon: Icon, label, tone } = PROGRESS_STATUS_BADGES[isDone ? 'completed' : 'in-progress'];
  return (
    <Badge variant={tone}>
      <Icon aria-hidden />
      {label}
    </Badge>
  );
}
