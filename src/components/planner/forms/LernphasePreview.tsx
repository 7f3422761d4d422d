/*
 * Draws the stretch from the first study day to the target date as a bar: a study segment, a
 * buffer segment and a flag at the end. Entries that don't make a phase yet give a dashed hint
 * instead. The component keeps no state, so the bar follows the values it is handed on each
 * render.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import { daysBetween, isValidDay } from '@veltrana/shared/planner/days';
import { formatDayShort } from '@veltrana/shared/planner/formats';
import { pluralize } from '@veltrana/utils/pluralize';
import { Flag } from 'lucide-react';

import { type LernzielFormValues, lernzielStudyDays } from '@/lib/planner/lernzielForm';

type LernphasePreviewProps = Pick<LernzielFormValues, 'bufferDays' | 'startFrom' | 'targetDate'>;

/** How the time until the target date splits into study and buffer, while it is still being typed. */
export function LernphasePreview({ bufferDays, startFrom, targetDate }: LernphasePreviewProps) {
  // NaN has to be ruled out here: Math.min would pass it on, and since NaN > 0 is false the buffer
  // would silently drop out of the bar. Equal days don't count as a phase either.
  const hasPhase =
    isValidDay(startFrom) && isValidDay(targetDate) && startFrom < targetDate && !Number.isNaN(bufferDays);
  if (!hasPhase) {
    return (
      <p className="text-muted-foreground rounded-lg border border-dashed p-4 text-sm">
        Wähle ein Zieldatum, dann siehst du hier deine Lernphase.
      </p>
    );
  }

  const studyDays = lernzielStudyDays({ bufferDays, startFrom, targetDate });
  // A buffer longer than the whole stretch is cut to it: with 10 days between and a buffer of 30,
  // the segment says 10.
  const shownBuffer = Math.min(bufferDays, daysBetween(startFrom, targetDate));
  return (
    <div className="flex flex-col gap-2">
      <div className="flex h-10 gap-1">
        {studyDays > 0 && <Segment className="bg-slate-soft" label="Lernphase" days={studyDays} />}
        {shownBuffer > 0 && (
          <Segment className="bg-apricot-soft min-w-30" label="Puffer" days={shownBuffer} />
        )}
        <div className="bg-primary text-primary-foreground flex size-10 shrink-0 items-center justify-center rounded-md">
          <Flag aria-hidden className="size-4" />
        </div>
      </div>
      <div className="type-meta flex justify-between gap-3">
        <span>Beginn {formatDayShort(startFrom)}</span>
        <span>Zieldatum {formatDayShort(targetDate)}</span>
      </div>
    </div>
  );
}

function Segment({ className, label, days }: { className: string; label: string; days: number }) {
  // With a basis of zero the days alone share out the width, so 20 and 5 days stand at about 4 to
  // 1, until a minimum width steps in.
  return (
    <div
      style={{ flexGrow: days }}
      className={mergeClassNames('flex min-w-0 basis-0 items-center rounded-md px-2.5 text-sm', className)}
    >
      <span className="truncate">
        {label} · {pluralize(days, 'Tag', 'Tage')}
      </span>
    </div>
  );
}
