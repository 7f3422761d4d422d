/*
 * Builds the head of a goal's page from the goal and the view data: breadcrumb, badge, a line of
 * facts and the actions. The facts are derived on each render, while the actions depend on the
 * stored status alone. Restoring runs at once; editing, adding, completing, archiving and deleting
 * each open a dialog that gets the goal's id.
 */
import { Button } from '@veltrana/design-system/button';
import { DropdownMenuItem, DropdownMenuSeparator } from '@veltrana/design-system/dropdown-menu';
import { formatDayShort } from '@veltrana/shared/planner/formats';
import { goalStatusBadge, goalTasks, goalTaskStats, progressOf } from '@veltrana/shared/planner/goals';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { RESELECT_LABEL } from '@veltrana/shared/planner/texts';
import { isGoalActive, type LernplanerView } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { Pencil, Plus } from 'lucide-react';

import { GoalStatusBadge } from '@/components/content/goals/GoalBadge';
import { LERNPLANER_PATHS } from '@/lib/planner/paths';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { LernplanerPageHeader } from '../frame/LernplanerPageHeader';
import { ActionsMenu } from '../kit/ActionsMenu';
import { missedNote } from '../kit/missedNote';
import { useLernplanerActions } from '../kit/useLernplanerActions';

export function GoalHeader({ data, goal }: { data: LernplanerView; goal: Lernziel }) {
  const { bufferDays, id, name, startFrom, status } = goal;
  // Tells an empty goal from one with nothing done yet: both have `done` at 0, but only the empty
  // one has a `total` of 0.
  const isEmpty = progressOf(data, goalTasks(data, id)).total === 0;
  // Facts that don't apply stay in the description as `false`. A buffer of 0 days is left out,
  // while the start date is given for every goal. The missed note follows `isGoalActive`, not the
  // stored status, so the two conditions may differ for the same goal.
  return (
    <LernplanerPageHeader
      breadcrumb={[{ label: 'Lernziele', target: { to: LERNPLANER_PATHS.ziele } }, { label: name }]}
      title={name}
      badge={<GoalStatusBadge status={goalStatusBadge(data, goal)} />}
      description={[
        status === 'archiviert' && 'Archiviert',
        `Beginn ${formatDayShort(startFrom)}`,
        bufferDays > 0 && `Puffer ${pluralize(bufferDays, 'Tag', 'Tage')}`,
        status === 'aktiv' && isEmpty && 'Noch keine Inhalte',
        isGoalActive(data, goal) && missedNote(goalTaskStats(data, goal).missed.count),
      ]}
      actions={<GoalActions goal={goal} />}
    />
  );
}

/**
 * An active goal gets the button for adding a package, any other the one for taking it up again. A
 * goal that is neither active nor archived can therefore be restored by the button and archived
 * from the menu. Editing and deleting are offered in every state.
 */
function GoalActions({ goal: { id: lernzielId, status } }: { goal: Lernziel }) {
  const { restoreGoal } = useLernplanerActions();
  const { openDialog } = useLernplanerUiActions();
  // The stored status, not `isGoalActive`: what can be done with a goal here doesn't depend on the
  // view data.
  const isActive = status === 'aktiv';

  return (
    <>
      <Button
        type="button"
        variant="secondary"
        onClick={() => openDialog('lernzielBearbeiten', { lernzielId })}
      >
        <Pencil aria-hidden />
        Bearbeiten
      </Button>
      {/* The menu never has a line to itself. */}
      <div className="flex gap-2">
        {isActive ? (
          <Button type="button" onClick={() => openDialog('lernpaketHinzufuegen', { lernzielId })}>
            <Plus aria-hidden />
            Lernpaket hinzufügen
          </Button>
        ) : (
          <Button type="button" onClick={() => void restoreGoal(lernzielId)}>
            {RESELECT_LABEL}
          </Button>
        )}
        <ActionsMenu place="page" label="Weitere Aktionen">
          {isActive && (
            <DropdownMenuItem onSelect={() => openDialog('lernzielAbschliessen', { lernzielId })}>
              Als abgeschlossen markieren
            </DropdownMenuItem>
          )}
          {status === 'archiviert' ? (
            <DropdownMenuItem onSelect={() => void restoreGoal(lernzielId)}>
              {RESELECT_LABEL}
            </DropdownMenuItem>
          ) : (
            <DropdownMenuItem onSelect={() => openDialog('lernzielArchivieren', { lernzielId })}>
              Archivieren
            </DropdownMenuItem>
          )}
          <DropdownMenuSeparator />
          <DropdownMenuItem
            variant="destructive"
            onSelect={() => openDialog('lernzielLoeschen', { lernzielId })}
          >
            Löschen
          </DropdownMenuItem>
        </ActionsMenu>
      </div>
    </>
  );
}
