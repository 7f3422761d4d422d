/*
 * Edits a set of weekdays and the minutes for each of them. The value belongs to the caller: each
 * choice is turned into a new value by the study time helpers and handed to onChange, and the
 * display follows once that value comes back. Only the choice between one shared time and one time
 * per weekday is kept here. The minute fields, the mode button and the weekly total appear only
 * while at least one day is chosen.
 */
import { Button } from '@veltrana/design-system/button';
import { FieldError, FieldGroup, FieldLegend, FieldSet } from '@veltrana/design-system/field';
import { LabelledField } from '@veltrana/design-system/LabelledField';
import { Select, SelectOptions, SelectTrigger, SelectValue } from '@veltrana/design-system/select';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import { mergeClassNames } from '@veltrana/design-system/utils';
import {
  formatDuration,
  formatDurationShort,
  WEEKDAY_LONG,
  WEEKDAY_SHORT,
} from '@veltrana/shared/planner/formats';
import {
  hasSharedMinutes,
  minutesOn,
  sharedMinutes,
  type LernzeitValue,
  weeklyMinutes,
  withLearnDays,
  withMinutes,
} from '@veltrana/shared/planner/studyTimes';
import { ChevronRight } from 'lucide-react';
import { type ComponentProps, useId, useState } from 'react';

type LernzeitEditorProps = {
  value: LernzeitValue;
  /** A choice of days answers nothing but the study times; whoever keeps more with them adds it. */
  onChange: (value: LernzeitValue) => void;
};

/** On which weekdays to learn, and how long: the same time for all of them, or one for each. */
export function LernzeitEditor({ value, onChange }: LernzeitEditorProps) {
  // Read from the value once, on mounting. Later changes to the value don't switch the mode, so
  // someone who has opened the single weekdays keeps them open even when all their times happen to
  // be equal. Monday at 60 and Friday at 120 minutes start out per weekday.
  const [isPerWeekday, setIsPerWeekday] = useState(() => !hasSharedMinutes(value));
  const id = useId();
  // Sorted as a copy, because the array belongs to the caller. Weekdays count from 1 for Monday,
  // so 5 and 1 become 1 and 5, and the name of a day is found at its number minus one.
  const learnDays = value.learnDays.toSorted((a, b) => a - b);
  const hasLearnDay = learnDays.length > 0;

  // Opening the single weekdays changes no minutes; going back to one time writes that time to all
  // learn days, and the differing ones are overwritten.
  function changeMode() {
    setIsPerWeekday(!isPerWeekday);
    // Still the mode from before the click, as the new state only shows in the next render. True
    // therefore means that the single weekdays are being closed. With 60 minutes on Monday and 120
    // on Friday, both days get 60.
    if (isPerWeekday) onChange(withMinutes(value, learnDays, sharedMinutes(value)));
  }

  // The toggle group deals in strings, so the weekday numbers are turned into strings for it and
  // back into numbers in its answer. The error's id is referred to only while the error is on the
  // page.
  return (
    <FieldGroup>
      <FieldSet className="gap-2">
        <FieldLegend variant="label">Lerntage</FieldLegend>
        <ToggleGroup
          type="multiple"
          variant="pill"
          aria-label="Lerntage"
          className="max-sm:grid max-sm:grid-cols-7 max-sm:gap-1.5 max-sm:*:px-0"
          aria-invalid={!hasLearnDay || undefined}
          aria-describedby={hasLearnDay ? undefined : `${id}-error`}
          value={learnDays.map(String)}
          onValueChange={(chosen: string[]) => onChange(withLearnDays(value, chosen.map(Number)))}
        >
          {WEEKDAY_SHORT.map((short, index) => (
            <ToggleGroupItem key={short} value={String(index + 1)} aria-label={WEEKDAY_LONG[index]}>
              {short}
            </ToggleGroupItem>
          ))}
        </ToggleGroup>
        {!hasLearnDay && <FieldError id={`${id}-error`}>Wähle mindestens einen Lerntag.</FieldError>}
      </FieldSet>
      {hasLearnDay && (
        <div className="flex flex-col gap-3">
          {isPerWeekday ? (
            <div className="grid grid-cols-[repeat(auto-fill,minmax(150px,1fr))] gap-4">
              {learnDays.map((weekday) => (
                <MinutesField
                  key={weekday}
                  label={WEEKDAY_LONG[weekday - 1]!}
                  value={minutesOn(value, weekday)}
                  onChange={(minutes) => onChange(withMinutes(value, [weekday], minutes))}
                />
              ))}
            </div>
          ) : (
            <MinutesField
              label="Lernzeit pro Lerntag"
              value={sharedMinutes(value)}
              onChange={(minutes) => onChange(withMinutes(value, learnDays, minutes))}
            />
          )}
          <Button
            type="button"
            variant="ghost"
            size="sm"
            className="-ml-3 self-start"
            aria-expanded={isPerWeekday}
            onClick={changeMode}
          >
            <ChevronRight
              aria-hidden
              className={mergeClassNames(
                'transition-transform motion-reduce:transition-none',
                isPerWeekday && 'rotate-90',
              )}
            />
            {isPerWeekday ? 'Gleiche Lernzeit für alle Lerntage' : 'Lernzeit je Wochentag anpassen'}
          </Button>
          <p className="text-muted-foreground text-sm tabular-nums">
            Pro Woche: {formatDuration(weeklyMinutes(value))}
          </p>
        </div>
      )}
    </FieldGroup>
  );
}

/** Half an hour to eight hours. */
const STUDY_MINUTE_OPTIONS = Array.from({ length: 16 }, (_, index) => 30 * (index + 1)).map((minutes) => ({
  value: String(minutes),
  label: formatDurationShort(minutes),
}));

type MinutesProps = { value: number; onChange: (minutes: number) => void };

/**
 * Takes out the label and passes value and onChange on to the select. What the labelled field
 * hands over is spread last, so it would win over a prop of the same name.
 */
function MinutesField({ label, ...select }: MinutesProps & { label: string }) {
  return (
    <LabelledField id={useId()} label={label}>
      {(control) => <StudyMinutesSelect {...select} {...control} />}
    </LabelledField>
  );
}

/**
 * The trigger's own value and onChange are left out of its props, since here these names stand for
 * minutes as numbers.
 */
type StudyMinutesSelectProps = MinutesProps & Omit<ComponentProps<typeof SelectTrigger>, keyof MinutesProps>;

/**
 * Minutes are numbers outside and strings inside the select: 90 goes in as "90", which has to
 * match an option's value exactly to be marked as chosen, and comes back as 90.
 */
function StudyMinutesSelect({ value, onChange, ...trigger }: StudyMinutesSelectProps) {
  return (
    <Select value={String(value)} onValueChange={(chosen) => onChange(Number(chosen))}>
      <SelectTrigger {...trigger}>
        {/* Also for minutes that are none of the options. */}
        <SelectValue>{formatDurationShort(value)}</SelectValue>
      </SelectTrigger>
      <SelectOptions options={STUDY_MINUTE_OPTIONS} />
    </Select>
  );
}
