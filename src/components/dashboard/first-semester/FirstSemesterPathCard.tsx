/*
 * Shows one learning path as a card with its icon, title and progress, and links to the path
 * through the title. Progress appears as a percentage, as a count of lessons and as a bar. The
 * percentage comes ready with the path, while the text and the bar are built from the two counts.
 */
import { Link } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import { Card, CardContent, CardFooter, CardLink, CardTitle } from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { Progress } from '@veltrana/design-system/progress';
import { Route } from 'lucide-react';

import { CaisyImageV2 } from '@/components/content/rich-text/CaisyImageV2';
import type { FirstSemesterPath } from '@/lib/dashboard/learningPaths';

import { CardWay } from './CardWay';

/**
 * With highlighted and className left out the card is a plain one; the caller uses both to lift a
 * path out of the grid.
 */
type FirstSemesterPathCardProps = { path: FirstSemesterPath; highlighted?: boolean; className?: string };

export function FirstSemesterPathCard({ path, highlighted, className }: FirstSemesterPathCardProps) {
  const { completedUnitsCount, icon, id, progressPercentage, title, unitsCount } = path;
  // Written once for the visible line and for the name of the bar, for example 3 von 12 Lektionen.
  const lessons = `${completedUnitsCount} von ${unitsCount} Lektionen`;

  // A path without units gets a maximum of 1, so the bar stands at 0 of 1 and not at 0 of 0. A
  // null title becomes undefined for the title attribute, and the bar's name falls back to
  // Lernpfad when the title is null or empty. The icon has an empty alt text, as the title beside
  // it already names the path.
  return (
    <Card size="sm" highlighted={highlighted} className={className}>
      <CardContent className="flex items-start justify-between gap-3">
        {icon ? (
          <span className="bg-muted relative size-12 overflow-hidden rounded-md">
            <CaisyImageV2 caisyAsset={icon} alt="" sizes="48px" fill />
          </span>
        ) : (
          <IconChip size="lg" tone="carmine">
            <Route />
          </IconChip>
        )}
        <Badge className="tabular-nums">{progressPercentage} %</Badge>
      </CardContent>
      <CardContent className="flex flex-col gap-1">
        <CardTitle role="heading" aria-level={4} className="line-clamp-2 hyphens-auto">
          <CardLink asChild>
            <Link
              to="/learning-paths/$learningPathId"
              params={{ learningPathId: id }}
              title={title ?? undefined}
            >
              {title}
            </Link>
          </CardLink>
        </CardTitle>
        <p className="text-muted-foreground text-sm tabular-nums">{lessons}</p>
      </CardContent>
      <CardFooter className="mt-auto flex-col items-stretch gap-3">
        <Progress
          size="sm"
          value={completedUnitsCount}
          max={Math.max(unitsCount, 1)}
          aria-label={`${title || 'Lernpfad'}: ${lessons}`}
        />
        <CardWay>Weiterlernen</CardWay>
      </CardFooter>
    </Card>
  );
}
