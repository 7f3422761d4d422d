import { Link, useNavigate, useRouter } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { tasksByDay } from '@veltrana/shared/planner/dayPlan';
import { addDays, type Day, dayYear, isValidDay, weekStart } from '@veltrana/shared/planner/days';
import { formatDayFull, formatWeekdayDayMonth } from '@veltrana/shared/planner/formats';

import { dayRoute, LERNPLANER_PATHS } from '@/lib/planner/paths';
import { useLernplanerView } from '@/lib/planner/queries';

import { LernplanerMain } from './frame/LernplanerMain';
import { LernplanerPageHeader } from './frame/LernplanerPageHeader';
import { PlanDayContent } from './plan/PlanDayContent';
import { StepNav } from './plan/StepNav';

/** One day of the plan in full. An address that names no day shows today. */
export function PlanDayPage({ date }: { date: string }) {
  const data = useLernplanerView();
  const router = useRouter();
  const navigate = useNavigate();
  const day = isValidDay(date) ? date : data.today;
  const monday = weekStart(day);
  const goTo = (shown: Day) => void navigate(dayRoute(shown));
  /** From where the last press leads, which may not be drawn yet. */
  function step(days: number) {
    const latest = router.latestLocation.pathname.split('/').at(-1) ?? '';
    goTo(addDays(isValidDay(latest) ? latest : day, days));
  }

  return (
    <LernplanerMain width="medium">
      <LernplanerPageHeader
        breadcrumb={[
          { label: 'Mein Plan', target: { to: LERNPLANER_PATHS.plan } },
          { label: formatDayFull(day) },
        ]}
        title={`${formatWeekdayDayMonth(day)} ${dayYear(day)}`}
        actions={
          <>
            <Button asChild variant="subtle" size="sm">
              <Link
                to={LERNPLANER_PATHS.plan}
                activeOptions={{ exact: true }}
                search={monday === weekStart(data.today) ? {} : { ab: monday }}
              >
                Zurück zur Woche
              </Link>
            </Button>
            <StepNav
              backLabel="Vorheriger Tag"
              nextLabel="Nächster Tag"
              onBack={() => step(-1)}
              onToday={() => goTo(data.today)}
              onNext={() => step(1)}
            />
          </>
        }
      />
      <PlanDayContent byDay={tasksByDay(data)} data={data} day={day} />
    </LernplanerMain>
  );
}
