/*
 * Folds out a calendar in which an appointment is copied to several days at once. The outer
 * component holds whether the section is open, the inner one holds the chosen days and the running
 * submission. Chosen days travel as local `Date` objects while the calendar has them and are
 * turned back into plan days when they go to `copyTaskToDays`. The inner part hands `onCopied` to
 * the submission, and that callback folds the section again.
 */
import { Button } from '@veltrana/design-system/button';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { Calendar } from '@veltrana/design-system/DatePicker';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import { addDays, dayToLocalDate, localDateToDay } from '@veltrana/shared/planner/days';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { Copy } from 'lucide-react';
import { useState } from 'react';

import { usePlanToday } from '@/lib/planner/queries';

import { useOpeningCount, useSubmission } from '../frame/useOpening';
import { useLernplanerActions } from '../kit/useLernplanerActions';

/** Copies an appointment to other days. */
export function CopyAppointmentSection({ task }: { task: PlannerTask }) {
  // Controlled here rather than left to `Collapsible`, because `CopyDays` has to know the state
  // and has to be able to close the section itself.
  const [isOpen, setIsOpen] = useState(false);
  // The hook inside `key` runs on every render of this component, folded or not, since the element
  // is created here in any case; it must not move behind a condition. When the count changes,
  // React mounts `CopyDays` anew and the chosen days start out empty.
  return (
    <Collapsible open={isOpen} onOpenChange={setIsOpen} className="flex flex-col gap-3">
      <div className="flex items-center justify-between gap-3">
        <Eyebrow>Kopieren</Eyebrow>
        <CollapsibleTrigger asChild>
          <Button variant="subtle" size="sm">
            <Copy aria-hidden />
            Termin kopieren auf …
          </Button>
        </CollapsibleTrigger>
      </div>
      <CollapsibleContent>
        <CopyDays
          key={useOpeningCount(isOpen)}
          task={task}
          isOpen={isOpen}
          onCopied={() => setIsOpen(false)}
        />
      </CollapsibleContent>
    </Collapsible>
  );
}

type CopyDaysProps = { task: PlannerTask; isOpen: boolean; onCopied: () => void };

function CopyDays({ task, isOpen, onCopied }: CopyDaysProps) {
  const { copyTaskToDays } = useLernplanerActions();
  // The first day that can be chosen. With today at 2026-02-10 the calendar blocks everything
  // before 2026-02-11, today included.
  const tomorrow = addDays(usePlanToday(), 1);
  const [dates, setDates] = useState<Date[]>([]);
  const { isSubmitting, submit } = useSubmission(isOpen, onCopied);
  // The appointment's own day is blocked as well, so that no copy lands beside the original.
  // Without a day nothing is added to `disabled`. The calendar opens at this day if it lies after
  // tomorrow, otherwise at tomorrow.
  const ownDate = task.day ? dayToLocalDate(task.day) : undefined;

  return (
    <div className="flex flex-col gap-3">
      <Calendar
        mode="multiple"
        className="mx-auto"
        selected={dates}
        defaultMonth={dayToLocalDate(task.day && task.day > tomorrow ? task.day : tomorrow)}
        disabled={[{ before: dayToLocalDate(tomorrow) }, ...(ownDate ? [ownDate] : [])]}
        onSelect={(chosen) => !isSubmitting && setDates(chosen ?? [])}
      />
      <p className="text-muted-foreground text-sm">
        Erzeugt eigenständige Termine mit gleicher Uhrzeit, keine Serie.
      </p>
      <Button
        variant="secondary"
        size="sm"
        className="w-full"
        disabled={dates.length === 0}
        loading={isSubmitting}
        onClick={() => void submit(() => copyTaskToDays(task.id, dates.map(localDateToDay)))}
      >
        {dates.length > 0 ? `Auf ${pluralize(dates.length, 'Tag', 'Tage')} kopieren` : 'Tage wählen'}
      </Button>
    </div>
  );
}
