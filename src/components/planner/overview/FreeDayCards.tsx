import type { Day } from '@veltrana/shared/planner/days';
import { planResumesMessage } from '@veltrana/shared/planner/texts';
import { CalendarOff, Coffee } from 'lucide-react';

import { DayMessageCard } from './DayMessageCard';
import { WorkAheadCard } from './WorkAheadCard';

type NothingPlannedCardProps = { isLearnDay: boolean; hasPlannedTasks: boolean };

export function NothingPlannedCard({ isLearnDay, hasPlannedTasks }: NothingPlannedCardProps) {
  const elsewhere = hasPlannedTasks
    ? 'Deine Aufgaben liegen an anderen Tagen.'
    : 'Noch keine Aufgabe hat einen Tag.';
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
