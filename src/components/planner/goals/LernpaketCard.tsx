/*
 * Shows one package as a card: kind, size and learning time, progress, and what was missed or is
 * unscheduled. The figures come from a single stats call, so the bar and the text beside it can't
 * disagree. The title and the first menu entry lead to the same page; the other entries are the
 * shared ones for skipping and removing. The card itself changes nothing.
 */
import { Link } from '@tanstack/react-router';
import {
  Card,
  CardAction,
  CardContent,
  CardDescription,
  CardHeader,
  CardLink,
  CardTitle,
} from '@veltrana/design-system/card';
import { DropdownMenuItem } from '@veltrana/design-system/dropdown-menu';
import { Meta } from '@veltrana/design-system/meta';
import { withSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import { LERNPAKET_ART_LABELS } from '@veltrana/shared/planner/drafts';
import { approxPrefix, formatDuration } from '@veltrana/shared/planner/formats';
import { lernpaketStats, percentOf } from '@veltrana/shared/planner/goals';
import type { Lernpaket } from '@veltrana/shared/planner/records';
import { goalById, type LernplanerView } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';

import { lernpaketRoute } from '@/lib/planner/paths';

import { LernpaketTile } from '../forms/LernpaketTile';
import { ActionsMenu } from '../kit/ActionsMenu';
import { GoalProgress } from '../kit/GoalProgress';
import { missedNote } from '../kit/missedNote';
import { LernpaketMenuItems } from './LernpaketMenuItems';

type LernpaketCardProps = { data: LernplanerView; lernpaket: Lernpaket };

export function LernpaketCard({ data, lernpaket }: LernpaketCardProps) {
  const { art, id, lernzielId, name } = lernpaket;
  // `done` and `total` count tasks, `minutes` is the learning time, and `estimated` marks that
  // time as approximate. With 3 of 12 done, the bar gets `percentOf(3, 12)` and the text below
  // reads "3 von 12 erledigt".
  const { done, estimated, minutes, missed, total, unscheduled } = lernpaketStats(data, id);

  // The tile stands outside the header, so the wrapper takes over the card's left inset and the
  // header drops its own; with both, the title would be indented twice. `h-full` and the content's
  // `mt-auto` keep the progress at the bottom, level across cards of one row whose titles differ
  // in length.
  return (
    <Card size="sm" className="h-full">
      <div className="flex items-start gap-3 pl-(--card-inset-x)">
        <LernpaketTile art={art} />
        <CardHeader className="min-w-0 flex-1 pl-0">
          <CardTitle>
            <CardLink asChild className="line-clamp-2 wrap-break-word hyphens-auto">
              <Link {...lernpaketRoute(lernzielId, id)}>{withSoftHyphens(name)}</Link>
            </CardLink>
          </CardTitle>
          <CardDescription>
            <Meta>
              {LERNPAKET_ART_LABELS[art]}
              {pluralize(total, 'Aufgabe', 'Aufgaben')}
              {approxPrefix(estimated) + formatDuration(minutes)}
            </Meta>
          </CardDescription>
          <CardAction className="-mt-1 -mr-2">
            <ActionsMenu label={`Aktionen für ${name}`}>
              <DropdownMenuItem asChild>
                <Link {...lernpaketRoute(lernzielId, id)}>Lernpaket öffnen</Link>
              </DropdownMenuItem>
              <LernpaketMenuItems lernpaket={lernpaket} />
            </ActionsMenu>
          </CardAction>
        </CardHeader>
      </div>
      <CardContent className="mt-auto flex flex-col gap-2">
        <GoalProgress
          goal={goalById(data, lernzielId)}
          aria-label={`Fortschritt ${name}`}
          value={percentOf(done, total)}
        />
        <div className="text-muted-foreground flex justify-between gap-3 text-xs tabular-nums">
          <span>{`${done} von ${total} erledigt`}</span>
          <Meta className="text-xs">
            {missedNote(missed)}
            {unscheduled > 0 && `${unscheduled} ungeplant`}
          </Meta>
        </div>
      </CardContent>
    </Card>
  );
}
