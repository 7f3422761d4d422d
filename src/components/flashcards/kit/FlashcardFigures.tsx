import { StatCard } from '@veltrana/design-system/stat-card';
import type { FlashcardStatistics } from '@veltrana/shared/flashcards/records';
import { Brain, Clock, School } from 'lucide-react';

type FlashcardFiguresProps = { statistics: FlashcardStatistics; isLoading: boolean };

/** How much there is to learn, and was. */
export function FlashcardFigures({ statistics, isLoading: loading }: FlashcardFiguresProps) {
  const { dueCards, repetitionsTotal, unlearnedCards } = statistics;
  return (
    <div className="grid gap-4 @min-[49rem]/page:grid-cols-3">
      <StatCard
        size="sm"
        icon={Brain}
        label="Wiederholungen insgesamt"
        value={repetitionsTotal}
        loading={loading}
      />
      <StatCard size="sm" icon={Clock} label="Fällige Karten" value={dueCards} loading={loading} />
      <StatCard size="sm" icon={School} label="Noch nicht gelernt" value={unlearnedCards} loading={loading} />
    </div>
  );
}
