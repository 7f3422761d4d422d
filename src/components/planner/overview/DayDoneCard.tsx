import { approxPrefix, formatDuration } from '@veltrana/shared/planner/formats';
import { pluralize } from '@veltrana/utils/pluralize';
import { Check, Sparkles } from 'lucide-react';
import { useEffect, useState } from 'react';

import { usePlanToday } from '@/lib/planner/queries';
import { useCelebrateOn, useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { DayConfetti } from './DayConfetti';
import { DayMessageCard } from './DayMessageCard';
import { WorkAheadCard } from './WorkAheadCard';

type DayDoneCardProps = { doneCount: number; doneEstimated: boolean; doneMinutes: number };

export function DayDoneCard({ doneCount, doneEstimated, doneMinutes }: DayDoneCardProps) {
  const isCelebrating = useCelebration();
  const tasks = pluralize(doneCount, 'Aufgabe', 'Aufgaben');
  const duration = approxPrefix(doneEstimated) + formatDuration(doneMinutes);
  return (
    <DayMessageCard
      tone="clover"
      icon={isCelebrating ? <Sparkles /> : <Check />}
      title={isCelebrating ? 'Das war dein Tag.' : 'Alles erledigt für heute'}
      text={`${tasks} · ${duration} gelernt. Mehr ist freiwillig.`}
      footer={<WorkAheadCard />}
    >
      {isCelebrating && <DayConfetti />}
    </DayMessageCard>
  );
}

/** A finished day is celebrated once, and for as long as the card is there. */
function useCelebration() {
  const isDue = useCelebrateOn() === usePlanToday();
  const { markCelebrationShown } = useLernplanerUiActions();
  const [isCelebrating, setIsCelebrating] = useState(isDue);
  if (isDue && !isCelebrating) setIsCelebrating(true);
  useEffect(() => {
    if (isCelebrating) markCelebrationShown();
  }, [isCelebrating, markCelebrationShown]);
  return isCelebrating;
}
