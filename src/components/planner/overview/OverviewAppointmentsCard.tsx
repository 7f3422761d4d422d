import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Card, CardFooter } from '@veltrana/design-system/card';
import { upcomingAppointments } from '@veltrana/shared/planner/dayPlan';
import { goalById, type LernplanerView } from '@veltrana/shared/planner/view';

import { LERNPLANER_PATHS } from '@/lib/planner/paths';

import { PlannerCard } from '../kit/PlannerCard';
import { AppointmentRow } from '../tasks/AppointmentRow';
import { useCurrentSecond } from './useCurrentSecond';

const SHOWN_APPOINTMENTS = 3;

/** The next appointments; one that is over leaves by itself. */
export function OverviewAppointmentsCard({ data }: { data: LernplanerView }) {
  const appointments = upcomingAppointments(data, useCurrentSecond(), SHOWN_APPOINTMENTS);
  if (appointments.length === 0) return null;
  return (
    <Card size="sm" className="gap-2">
      <PlannerCard title="Termine" />
      <div role="list" data-task-list tabIndex={-1} className="outline-ring focus-visible:outline-2">
        {appointments.map((task) => (
          <AppointmentRow
            key={task.id}
            task={task}
            today={data.today}
            goal={goalById(data, task.lernzielId)}
          />
        ))}
      </div>
      <CardFooter>
        <Button asChild variant="link" size="sm">
          <Link to={LERNPLANER_PATHS.plan}>Alle Termine im Plan</Link>
        </Button>
      </CardFooter>
    </Card>
  );
}
