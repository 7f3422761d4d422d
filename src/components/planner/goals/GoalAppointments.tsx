/*
 * Lists a goal's appointments under a heading with their number, and offers to add another while
 * the goal's status is active. The tasks arrive already chosen by the caller; the view data
 * supplies today's date and the package names. Adding goes through the general package dialog,
 * with a flag that asks for an appointment.
 */
import { Button } from '@veltrana/design-system/button';
import { ItemGroup } from '@veltrana/design-system/item';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { type LernplanerView, lernpaketById, type PlannerTask } from '@veltrana/shared/planner/view';
import { Plus } from 'lucide-react';

import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { AppointmentRow } from '../tasks/AppointmentRow';

type GoalAppointmentsProps = { data: LernplanerView; goal: Lernziel; tasks: readonly PlannerTask[] };

export function GoalAppointments({ data, goal, tasks }: GoalAppointmentsProps) {
  const { openDialog } = useLernplanerUiActions();
  // Stands after the hook, which has to run on every render. The add button goes with the section,
  // so it is there once a first appointment exists.
  if (tasks.length === 0) return null;
  return (
    <section>
      <SectionHeading
        title={
          <>
            Termine <span className="text-muted-foreground font-normal">({tasks.length})</span>
          </>
        }
        actions={
          goal.status === 'aktiv' && (
            <Button
              type="button"
              variant="secondary"
              size="sm"
              onClick={() => openDialog('lernpaketHinzufuegen', { appointment: true, lernzielId: goal.id })}
            >
              <Plus aria-hidden />
              Termin hinzufügen
            </Button>
          )
        }
      />
      <ItemGroup data-task-list tabIndex={-1}>
        {tasks.map((task) => (
          <AppointmentRow
            key={task.id}
            task={task}
            today={data.today}
            packageName={lernpaketById(data, task.lernpaketId)?.name}
          />
        ))}
      </ItemGroup>
    </section>
  );
}
