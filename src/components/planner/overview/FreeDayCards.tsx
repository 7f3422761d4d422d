import type { Day } from '@veltrana/shared/planner/days';
import { planResumesMessage } from '@veltrana/shared/planner/texts';
import { CalendarOff, Coffee } from 'lucide-react';

import { DayMessageCard } from './DayMessageCard';
import { WorkAheadCard } from './WorkAheadCard';

type NothingPlannedCardProps = { isLearnDay: boolean; hasTasksAhead: boolean };

export function NothingPlannedCard({ isLearnDay, hasTasksAhead }: NothingPlannedCardProps) {
  const elsewhere = hasTasksAhead
    ? 'Deine Aufgaben liegen an anderen Tagen.'
    : 'An den nächsten Tagen auch nicht.';
  return (
    <DayMessageCard
      icon={<CalendarOff />}
      title="Heute ist nichts eingeplant"
      text={isLearnDay ? elsewhere : 'Heute ist kein Lerntag.'}
      footer={<WorkAheadCard />}
    />
  );
}

export function FreePeriodCard({ reason, resumeOn }: { reason: string; resumeOn: Day }) {
  return (
    <DayMessageCard
      icon={<Coffee />}
      eyebrow={reason}
      title="Heute ist lernfrei"
      text={planResumesMessage(resumeOn)}
    />
  );
}
