/*
 * Shows notices on a goal's page when all its content is done, its target date has passed, or it
 * is archived or completed. The conditions draw on two sources: the goal's stored status, and the
 * derived `status` prop, which may be `null`. Each is tested on its own, so more than one notice
 * can appear. The first two offer a button that opens the matching dialog.
 */
import { Button } from '@veltrana/design-system/button';
import { formatDayLong } from '@veltrana/shared/planner/formats';
import { type GoalStatus, goalTasks, progressOf } from '@veltrana/shared/planner/goals';
import type { Lernziel } from '@veltrana/shared/planner/records';
import type { LernplanerView } from '@veltrana/shared/planner/view';
import { Archive } from 'lucide-react';

import { Notice } from '@/components/page/Notice';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

type GoalNoticesProps = { data: LernplanerView; goal: Lernziel; status: GoalStatus | null };

/** What a goal's end means for the plan, and the step that is due. */
export function GoalNotices({ data, goal, status }: GoalNoticesProps) {
  const { openDialog } = useLernplanerUiActions();
  const { completedOn, id: lernzielId } = goal;
  // The notice that all is done also needs a `total` above 0. Otherwise a goal without content
  // would count as finished, since 0 of 0 is equal too; 12 of 12 shows it, 11 of 12 doesn't.
  const { done, total } = progressOf(data, goalTasks(data, lernzielId));

  // With a `null` status the two checks on `key` simply fail. A completed goal without a
  // completion date still gets its notice, just without the sentence that names the day.
  return (
    <>
      {goal.status === 'aktiv' && total > 0 && done === total && (
        <Notice
          variant="clover"
          title="Alle ausgewählten Inhalte sind erledigt"
          actions={
            <Button
              type="button"
              variant="secondary"
              size="sm"
              onClick={() => openDialog('lernzielAbschliessen', { lernzielId })}
            >
              Als abgeschlossen markieren
            </Button>
          }
        >
          Viel Erfolg. Sobald du das Lernziel abschließt, belegt es keine Lernzeit mehr.
        </Notice>
      )}
      {status?.key === 'vergangen' && (
        <Notice
          variant="slate"
          title="Das Zieldatum ist vergangen"
          actions={
            <Button
              type="button"
              variant="secondary"
              size="sm"
              onClick={() => openDialog('lernzielBearbeiten', { lernzielId })}
            >
              Zieldatum ändern
            </Button>
          }
        >
          Offene Aufgaben belegen keine Lernzeit mehr.
        </Notice>
      )}
      {goal.status === 'archiviert' && (
        <Notice variant="slate" icon={Archive} title="Dieses Lernziel ist archiviert">
          Es steht nicht in der Seitenleiste und belegt keine Lernzeit. „Wieder aufnehmen“ holt es zurück.
        </Notice>
      )}
      {status?.key === 'abgeschlossen' && (
        <Notice variant="clover" title="Abgeschlossen">
          {completedOn && `Am ${formatDayLong(completedOn)} als abgeschlossen markiert. `}
          Das Lernziel belegt keine Lernzeit mehr.
        </Notice>
      )}
    </>
  );
}
