/*
 * Shows the goals as two grids of cards: active ones on top, or an invitation to create one if
 * there are none, and past ones in a fold that appears only if it has something to hold. Both
 * lists come from the same plan data and are sorted here, in opposite directions. The link for
 * creating a goal is shared by the header and the empty state.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { activeGoals, compareGoalsByTargetDate, pastGoals } from '@veltrana/shared/planner/goals';
import type { Lernziel } from '@veltrana/shared/planner/records';
import type { LernplanerView } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { Plus } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { LERNPLANER_PATHS } from '@/lib/planner/paths';
import { useLernplanerView } from '@/lib/planner/queries';

import { LernplanerMain } from './frame/LernplanerMain';
import { LernplanerPageHeader } from './frame/LernplanerPageHeader';
import { TargetIcon } from './frame/TargetIcon';
import { GoalCard } from './goals/GoalCard';
import { SectionFold } from './kit/SectionFold';

export function ZielePage() {
  const data = useLernplanerView();
  // toSorted returns a new array, so the one that activeGoals hands out is not reordered under
  // other readers.
  const active = activeGoals(data).toSorted(compareGoalsByTargetDate);
  // The swapped arguments reverse the order: if the comparison puts one goal before another, it
  // stands after it here. Goals that compare as equal keep their order in both lists.
  const past = pastGoals(data).toSorted((a, b) => compareGoalsByTargetDate(b, a));

  return (
    <LernplanerMain width="wide">
      <LernplanerPageHeader
        eyebrow="Lernziele"
        title="Deine Lernziele"
        description="Klausuren und eigene Ziele. Alle teilen sich deine Lernzeit."
        actions={
          <Button asChild>
            <CreateGoalLink />
          </Button>
        }
      />
      {active.length > 0 ? (
        <section aria-label="Aktive Lernziele">
          <GoalGrid data={data} goals={active} />
        </section>
      ) : (
        <PageEmpty
          icon={<TargetIcon />}
          title="Noch kein aktives Lernziel"
          actions={
            <Button asChild variant="secondary">
              <CreateGoalLink />
            </Button>
          }
        >
          Lege ein Lernziel mit Zieldatum an und fülle es mit Lernpaketen. Danach legst du die Aufgaben selbst
          auf deine Lerntage.
        </PageEmpty>
      )}
      {past.length > 0 && (
        <SectionFold title="Abgeschlossen & vergangen" meta={pluralize(past.length, 'Lernziel', 'Lernziele')}>
          <GoalGrid data={data} goals={past} />
        </SectionFold>
      )}
    </LernplanerMain>
  );
}

/**
 * With asChild the button renders no element of its own but passes its props, the styling among
 * them, to this component. They have to be spread onto the link, or it would look like plain text.
 */
function CreateGoalLink(props: { className?: string }) {
  return (
    <Link to={LERNPLANER_PATHS.anlegen} {...props}>
      <Plus aria-hidden />
      Lernziel anlegen
    </Link>
  );
}

/**
 * Carries no text for an empty list; both callers check the length first. The goal's id as key
 * keeps each card's state with its goal when the sorting changes.
 */
function GoalGrid({ data, goals }: { data: LernplanerView; goals: readonly Lernziel[] }) {
  return (
    <div className="grid gap-4 sm:grid-cols-2 xl:grid-cols-3">
      {goals.map((goal) => (
        <GoalCard key={goal.id} data={data} goal={goal} />
      ))}
    </div>
  );
}
