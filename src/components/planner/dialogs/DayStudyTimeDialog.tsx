/*
 * Sets or removes the study time of a single date. The choice starts from the capacity the day has
 * now, as a preset or as a custom value, and the minutes are derived from these two states on each
 * render. Saving and restoring both go through run, which closes the dialog on success. DayFacts
 * puts the planned load and the day's standard next to the choice.
 */
import { Alert, AlertDescription } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import { Field, FieldGroup, FieldLabel, FieldLegend, FieldSet } from '@veltrana/design-system/field';
import { NumberInput } from '@veltrana/design-system/NumberInput';
import { Segmented } from '@veltrana/design-system/toggle-group';
import { dayCapacity, dayHasEstimate, dayLoadMinutes, freeRangeOn } from '@veltrana/shared/planner/dayPlan';
import { type Day, isoWeekday } from '@veltrana/shared/planner/days';
import {
  approxPrefix,
  formatDayShort,
  formatDuration,
  formatDurationShort,
  formatWeekdayDayMonth,
  WEEKDAY_LONG,
} from '@veltrana/shared/planner/formats';
import type { LernplanerEinstellungen } from '@veltrana/shared/planner/records';
import { useState } from 'react';

import { useLernplanerView } from '@/lib/planner/queries';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { PlannerDialog, type PlannerDialogState } from './PlannerDialog';

const CUSTOM_STUDY_TIME = 'custom';
/**
 * A whole day, 24 × 60 minutes; it limits the input field and the validity check alike.
 */
const MAX_DAY_MINUTES = 1440;
const CUSTOM_ID = 'lernzeit-eigener-wert';

/**
 * Feeds both the options and optionFor, so a preset added here is also recognised when the dialog
 * opens.
 */
const STUDY_TIME_PRESETS = [0, 60, 120, 180];
/**
 * The values are strings, with the custom marker beside the numbers. studyTimePresetOption can be
 * used above its place in the file because function declarations are hoisted.
 */
const STUDY_TIME_OPTIONS = [
  ...STUDY_TIME_PRESETS.map(studyTimePresetOption),
  { label: 'Eigener Wert', value: CUSTOM_STUDY_TIME },
];

/** Gives one day more or less study time than its weekday has. */
export function DayStudyTimeDialog({ payload, ...state }: PlannerDialogState & { payload: { day: Day } }) {
  const { day } = payload;
  const { setDayOverride } = useLernplanerActions();
  const { einstellungen: settings } = useLernplanerView();
  // Read once on mount, so later changes of the settings don't overwrite a choice. A day with 120
  // minutes starts on that preset, one with 90 on the custom value.
  const [option, setOption] = useState(() => optionFor(dayCapacity(settings, day)));
  // Filled even when a preset is active: a day opened with 60 minutes and switched to 180 still
  // offers 60 once the custom field appears.
  const [customMinutes, setCustomMinutes] = useState(() => dayCapacity(settings, day));
  const [running, setRunning] = useState<'restore' | 'save' | null>(null);

  // What the day falls back to without an override; saving exactly this amount sends null instead
  // of a number.
  const standard = standardMinutes(settings, day);
  // The custom marker has to be handled first, as Number would turn it into NaN; "120" becomes
  // 120.
  const minutes = option === CUSTOM_STUDY_TIME ? customMinutes : Number(option);
  // Turns down NaN and fractions too: 0, 45 and 1440 pass, while -5, 7.5 and 1441 block saving.
  const isValid = Number.isInteger(minutes) && minutes >= 0 && minutes <= MAX_DAY_MINUTES;

  async function run(action: NonNullable<typeof running>, override: number | null) {
    // Both actions write the override of the same day, so a call is ignored while another is
    // running.
    if (running) return;
    setRunning(action);
    // null takes the override away, whereas 0 is a stored value of its own and means a day without
    // study time.
    const isStored = await setDayOverride(day, override);
    // Cleared after a false result as well, so the dialog stays open and the buttons can be used
    // again.
    setRunning(null);
    if (isStored) state.onOpenChange(false);
  }

  // ISO weekdays count from 1 for Monday and the array from 0, so Wednesday, number 3, reads index
  // 2. Restoring is offered only when the day has an override of its own, even one of 0. With a
  // standard of 120, saving 120 sends null and saving 60 sends 60.
  return (
    <PlannerDialog
      {...state}
      title="Lernzeit für diesen Tag"
      description={`${formatWeekdayDayMonth(day)} · Nur dieses Datum, nicht jeden ${WEEKDAY_LONG[isoWeekday(day) - 1]}.`}
      footer={
        <>
          {Object.hasOwn(settings.dayOverrides, day) && (
            <Button
              variant="ghost"
              className="md:mr-auto md:-ml-4"
              disabled={running === 'save'}
              loading={running === 'restore'}
              onClick={() => void run('restore', null)}
            >
              Standard wiederherstellen
            </Button>
          )}
          <Button variant="subtle" onClick={() => state.onOpenChange(false)}>
            Abbrechen
          </Button>
          <Button
            disabled={!isValid || running === 'restore'}
            loading={running === 'save'}
            // A day with the time of its weekday follows it again.
            onClick={() => void run('save', minutes === standard ? null : minutes)}
          >
            Lernzeit speichern
          </Button>
        </>
      }
    >
      <FieldGroup>
        <FieldSet>
          <FieldLegend variant="label">Lernzeit an diesem Tag</FieldLegend>
          <Segmented
            label="Lernzeit an diesem Tag"
            value={option}
            options={STUDY_TIME_OPTIONS}
            onChange={setOption}
          />
        </FieldSet>
        {option === CUSTOM_STUDY_TIME && (
          <Field>
            <FieldLabel htmlFor={CUSTOM_ID}>Eigener Wert</FieldLabel>
            <NumberInput
              id={CUSTOM_ID}
              className="max-w-40"
              suffix="min"
              min={0}
              max={MAX_DAY_MINUTES}
              step={5}
              value={customMinutes}
              aria-invalid={!isValid}
              onChange={setCustomMinutes}
            />
          </Field>
        )}
        <DayFacts day={day} standard={standard} isFree={minutes === 0} />
      </FieldGroup>
    </PlannerDialog>
  );
}

/**
 * Zero is shown without a unit. The value is the number as text, which has to match what optionFor
 * returns.
 */
function studyTimePresetOption(minutes: number) {
  return { label: minutes === 0 ? '0' : formatDurationShort(minutes), value: String(minutes) };
}

/**
 * 60 gives "60" and 90 gives the custom marker, so any amount outside the presets opens the input
 * field.
 */
function optionFor(minutes: number) {
  return STUDY_TIME_PRESETS.includes(minutes) ? String(minutes) : CUSTOM_STUDY_TIME;
}

/** What a day has without a time of its own. */
function standardMinutes(settings: LernplanerEinstellungen, day: Day) {
  // Asks dayCapacity again with a copy of the settings that lacks this day's override; with
  // overrides for two days, the other one stays. Everything else the calculation reads from the
  // settings still counts, and the settings themselves are left untouched.
  const others = Object.entries(settings.dayOverrides).filter(([adjusted]) => adjusted !== day);
  return dayCapacity({ ...settings, dayOverrides: Object.fromEntries(others) }, day);
}

/** What to know before a day gets another time. */
function DayFacts({ day, standard, isFree }: { day: Day; standard: number; isFree: boolean }) {
  const view = useLernplanerView();
  // Empty when no free range covers the day; the paragraph about it is then left out.
  const range = freeRangeOn(view.einstellungen, day);
  // The planned load and the standard come from the stored plan and don't move with the choice;
  // isFree follows it, so the last line appears as soon as 0 minutes are chosen.
  return (
    <Alert className="bg-muted">
      <AlertDescription>
        <p>
          Geplant an diesem Tag:{' '}
          <strong className="text-foreground">
            {approxPrefix(dayHasEstimate(view, day))}
            {formatDuration(dayLoadMinutes(view, day))}
          </strong>
          .
        </p>
        <p>Standard für diesen Tag: {formatDuration(standard)}. Deine Wochenzeiten bleiben unverändert.</p>
        {range && (
          <p>
            Lernfrei von {formatDayShort(range.from)} bis {formatDayShort(range.to)}
            {range.reason && ` · ${range.reason}`}. Eine Lernzeit hier macht nur diesen Tag zum Lerntag.
          </p>
        )}
        {isFree && <p>0 Minuten heißt: An diesem Tag hast du keine Lernzeit.</p>}
      </AlertDescription>
    </Alert>
  );
}
