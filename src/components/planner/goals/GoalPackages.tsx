/*
 * Lays out a goal's packages as a grid of cards, or shows an empty state whose button opens the
 * dialog for adding one. Which packages appear, and in what order, is up to the caller.
 */
import { Button } from '@veltrana/design-system/button';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import type { Lernpaket, Lernziel } from '@veltrana/shared/planner/records';
import type { LernplanerView } from '@veltrana/shared/planner/view';
import { Layers, Plus } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { LernpaketCard } from './LernpaketCard';

type GoalPackagesProps = { data: LernplanerView; goal: Lernziel; packages: readonly Lernpaket[] };

export function GoalPackages({ data, goal, packages }: GoalPackagesProps) {
  const { openDialog } = useLernplanerUiActions();
  // The number of columns follows the width of the named page container, not of the window. The
  // heading stays in both cases, so the empty state's title sits one level below it as an `h3`.
  // Its button hands over the goal's id, which ties the new package to this goal.
  return (
    <section>
      <SectionHeading title="Lernpakete" />
      {packages.length > 0 ? (
        <div className="@page-sm/page:grid-cols-2 @page-xl/page:grid-cols-3 grid gap-4">
          {packages.map((lernpaket) => (
            <LernpaketCard key={lernpaket.id} data={data} lernpaket={lernpaket} />
          ))}
        </div>
      ) : (
        <PageEmpty
          icon={<Layers />}
          title="Noch keine Lernpakete"
          titleAs="h3"
          actions={
            <Button
              type="button"
              variant="secondary"
              onClick={() => openDialog('lernpaketHinzufuegen', { lernzielId: goal.id })}
            >
              <Plus aria-hidden />
              Lernpaket hinzufügen
            </Button>
          }
        >
          Füge einen Lernpfad, Veltrana-Inhalte oder eigenes Material hinzu.
        </PageEmpty>
      )}
    </section>
  );
}
