import { StatCard } from '@veltrana/design-system/stat-card';
import type { FlashcardStatistics } from '@veltrana/shared/flashcards/records';
import { Brain, Clock, type LucideIcon, School } from 'lucide-react';

type FlashcardFiguresProps = {
  statistics: FlashcardStatistics;
  isLoading: boolean;
  hasFailed: boolean;
};

/** How much there is to learn, and was. */
export function FlashcardFigures({ hasFailed, isLoading, statistics }: FlashcardFiguresProps) {
  const { dueCards, repetitionsTotal, unlearnedCards } = statistics;
  const figure = (icon: LucideIcon, label: string, value: number) => (
    <StatCard
      size="sm"
      icon={icon}
      label={label}
      labelLines="two"
      value={hasFailed ? '–' : value}
      loading={isLoading}
    />
  );
  return (
    <div className="@page-sm/page:grid-cols-3 @page-sm/page:*:first:col-span-1 cramped:grid-cols-1 cramped:*:first:col-span-1 grid grid-cols-2 gap-4 *:first:col-span-2">
      {figure(Brain, 'Wiederholungen insgesamt', repetitionsTotal)}
      {figure(Clock, 'Fällige Karten', dueCards)}
      {figure(School, 'Noch nicht gelernt', unlearnedCards)}
    </div>
  );
}
